// The stars all around, with veils of light that drift between them.
#include "common.glsl"

through vec3 direction;

#ifdef VERTEX
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0;
    direction = transpose(mat3(view)) * vec3(corner.x / projection[0][0], corner.y / projection[1][1], 1);
    gl_Position = vec4(corner, 0, 1);
}
#else
void main() {
    vec3 d = normalize(direction);
    vec3 bent = d * 4.0 + sin(d.yzx * 7.0 + clock.x * 0.08) * 0.6;
    vec3 veil = sin(bent + sin(bent.zxy * 2.3) * 0.8) * 0.5 + 0.5;
    vec3 sky = vec3(0.02, 0.015, 0.07) + vec3(0.2, 0.09, 0.3) * max(1.0 - abs(d.y) * 2.6, 0.0);
    sky += vec3(0.26, 0.07, 0.32) * veil.x * veil.x * veil.y + vec3(0.02, 0.14, 0.26) * veil.z * veil.y * veil.y;

    vec3 cell = d * 70.0, lot = fract(floor(cell) * vec3(0.1031, 0.103, 0.0973));
    lot += dot(lot, lot.yxz + 33.33);
    lot = fract((lot.xxy + lot.yxx) * lot.zyx);
    sky += step(0.55, lot.x) * smoothstep(0.2 * lot.z, 0.0, length(fract(cell) - 0.25 - lot * 0.5)) * vec3(1.2, 1.1, 1.4);
    result = vec4(sky, 1);
}
#endif
