// A clear night with a large moon.
#include "common.glsl"
#pragma default _Top 0.03 0.04 0.10 1
#pragma default _Horizon 0.24 0.17 0.34 1
#pragma default _Moon 0.35 0.22 0.91 0.11

uniform vec4 _Top;
uniform vec4 _Horizon;
uniform vec4 _Moon;  // the direction to it, and its size

through vec3 direction;

#ifdef VERTEX
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0;
    vec3 seen = vec3(corner.x / projection[0][0], corner.y / projection[1][1], 1);
    direction = transpose(mat3(view)) * seen;
    gl_Position = vec4(corner, 0, 1);
}
#else
float noise(vec2 place) { return fract(sin(dot(place, vec2(12.9898, 78.233))) * 43758.5453); }

void main() {
    vec3 d = normalize(direction);
    vec3 sky = mix(_Horizon.rgb, _Top.rgb, smoothstep(-0.1, 0.6, abs(d.y + 0.05)));

    vec2 cell = vec2(atan(d.x, d.z) * 40.0, d.y * 60.0), star = floor(cell);
    vec2 off = fract(cell) - vec2(noise(star), noise(star + 7.0)) * 0.8 - 0.1;
    float twinkle = 0.7 + 0.3 * sin(clock.x * 2.0 + noise(star + 3.0) * 40.0);
    sky += step(0.7, noise(star + 1.0)) * twinkle * smoothstep(0.09, 0.0, length(off)) * 0.8;

    float away = acos(clamp(dot(d, normalize(_Moon.xyz)), -1.0, 1.0)) / _Moon.w;
    float spots = noise(floor(d.xy * 30.0)) * 0.04;
    sky = mix(sky, vec3(0.95, 0.92, 0.85) - spots, smoothstep(1.02, 0.98, away));
    sky += vec3(0.35, 0.32, 0.45) * exp(-away * 0.9) * 0.6;
    result = vec4(sky, 1);
}
#endif
