// Images and texts on a canvas: a picture in the colour of its corners.
#include "common.glsl"
#pragma default _DstBlend 10
#pragma default _Queue 3000

uniform sampler2D _MainTex;
uniform vec4 clip;  // what is seen of the canvas: left, bottom, right, top
through vec2 place;
through vec2 uv;
through vec4 color;

#ifdef FADED
uniform sampler2D _AlphaTex;
uniform mat4 _AlphaPlace;  // from the world to the picture, with y up
through vec2 alphaUv;
#endif

#ifdef VERTEX
void main() {
    place = vertexPosition.xy;
    uv = vertexUv;
    color = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = projection * view * world * vec4(vertexPosition, 1);
#ifdef FADED
    alphaUv = (_AlphaPlace * world * vec4(vertexPosition, 1)).xy;
    alphaUv.y = 1.0 - alphaUv.y;
#endif
}
#else
void main() {
    result = texture(_MainTex, uv) * color;
#ifdef TONE
    result = TONE(result);
#endif
#ifdef FADED
    result *= texture(_AlphaTex, alphaUv).a;
#endif
#ifndef WHOLE
    if (result.a < 0.004 || any(lessThan(place, clip.xy)) || any(greaterThanEqual(place, clip.zw))) discard;
#endif
}
#endif
