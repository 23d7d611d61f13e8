// A disc of light that whirls into its middle.
#include "common.glsl"
#pragma default _Color 0.3 0.4 1 1
#pragma default _Speed 1
#pragma default _DstBlend 1
#pragma default _ZTest 1
#pragma default _Queue 2900

uniform vec4 _Color;
uniform float _Speed;
uniform float _Rainbow;  // how much of its colour gives way to all colours

through vec2 place;

#ifdef VERTEX
void main() {
    place = vertexUv * 2.0 - 1.0;
    gl_Position = projection * view * world * vec4(vertexPosition, 1);
}
#else
void main() {
    float far = length(place), angle = atan(place.y, place.x), time = clock.x * _Speed;
    float arms = sin(angle * 3.0 + far * 11.0 + time * 2.0) * 0.5 + 0.5;
    float threads = sin(angle * 11.0 + far * 26.0 + time * 5.0) * 0.5 + 0.5;
    vec3 tint = mix(_Color.rgb, cos(angle + far * 3.0 + time + vec3(0, 2.1, 4.2)) * 0.4 + 0.6, _Rainbow);
    float glow = 0.2 + arms * (0.3 + 0.3 * threads) + smoothstep(0.75, 1.0, far) * 0.6;
    vec3 seen = (tint * glow + smoothstep(0.5, 0.0, far) * 0.35) * _Color.a * smoothstep(1.0, 0.98, far);
    result = vec4(seen, 0);
}
#endif
