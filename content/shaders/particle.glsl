// Small pictures in space that give light or hide what is behind them, and are not lit themselves.
#include "common.glsl"
#pragma default _Color 1 1 1 1
#pragma default _DstBlend 10
#pragma default _ZTest 1
#pragma default _Queue 3000

uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _Round;  // a soft round spot instead of the whole square

through vec2 uv;
through vec4 color;

#ifdef VERTEX
void main() {
    uv = vertexUv;
    color = vertexColor * _Color;
    vec4 place = world * vec4(vertexPosition, 1);
    color.a *= 1.0 - haze(place.xyz);
    gl_Position = projection * view * place;
}
#else
void main() {
    float spot = clamp(1.0 - length(uv * 2.0 - 1.0), 0.0, 1.0);
    result = texture(_MainTex, uv) * vec4(color.rgb * color.a, color.a) * mix(1.0, spot * spot, _Round);
}
#endif
