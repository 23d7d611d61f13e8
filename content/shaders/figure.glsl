// What shaders of figures share: how bones bend them, what their surface is, and the fog in front of it.
#include "common.glsl"
#include "sun.glsl"
#pragma default _Color 1 1 1 1
#pragma default _ZTest 1
#pragma default _ZWrite 1
#pragma default _Cull 1
#pragma default _Queue 2000

uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _Cutoff;
uniform sampler2D _LightMap;  // the light that always falls on the stage
uniform vec4 _LightMapPlace;  // scale and offset from the surface's own picture to there; 0 takes none of it

through vec3 place;
through vec3 normal;
through vec2 uv;
through vec4 color;

#ifdef VERTEX
layout(std140) uniform Bones {
    mat4 bones[128];
};
uniform bool skinned;

void main() {
    mat4 own = world;
    if (skinned && vertexWeights != vec4(0))
        own = bones[int(vertexBones.x)] * vertexWeights.x + bones[int(vertexBones.y)] * vertexWeights.y +
              bones[int(vertexBones.z)] * vertexWeights.z + bones[int(vertexBones.w)] * vertexWeights.w;
    vec4 at = own * vec4(vertexPosition, 1);
    place = at.xyz;
    normal = mat3(own) * vertexNormal;
    uv = vertexUv;
    color = vertexColor * _Color;
    gl_Position = projection * view * at;
}
#else
// The colour at this point, not multiplied by its opacity.
vec4 surface() {
    vec4 picture = texture(_MainTex, uv);
    vec4 found = vec4(picture.rgb / max(picture.a, 0.004), picture.a) * color;
    if (_LightMapPlace.x != 0.0) found.rgb *= texture(_LightMap, uv * _LightMapPlace.xy + _LightMapPlace.zw).rgb;
    if (found.a < _Cutoff) discard;
    return found;
}

// Specks all through a body, from 0 to 1: the order in which it falls apart.
float speck(vec3 at) { return fract(sin(dot(floor(at), vec3(12.99, 78.23, 37.72))) * 43758.55); }

void show(vec3 seen, float opacity) {
    result = vec4(mix(seen, fog.rgb, haze(place)) * opacity, opacity);
}
#endif
