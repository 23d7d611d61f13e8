// The floor of a stage: one picture over all of it, its stones from close by, and the lights around in its puddles.
#include "figure.glsl"
#pragma default _Lit 1
#pragma default _Stones 2
#pragma default _Paved 100
#pragma default _Walls 3.4 2.4 3 0

uniform sampler2D _Detail;  // red is the brightness of the paving, blue that of what lies around it, green how wet it is
uniform float _Stones;      // so many times on a metre
uniform float _Paved;       // up to so far from the middle
uniform sampler2D _Mirrored;
uniform vec4 _Walls;  // the ring on which that stands: its radius and height, how often it goes round, and its strength

#ifndef VERTEX
void main() {
    vec3 detail = texture(_Detail, place.xz * _Stones).rgb;
    float outside = dot(place.xz, place.xz);
    vec3 seen = texture(_MainTex, uv).rgb * color.rgb * 2.0 * (outside < _Paved * _Paved ? detail.r : detail.b);

    vec3 way = place - eye.xyz;
    float level = inversesqrt(dot(way.xz, way.xz) + 1e-6), rise = -way.y * level;
    vec2 ahead = way.xz * level;
    float along = dot(place.xz, ahead), far = sqrt(max(along * along - outside + _Walls.x * _Walls.x, 0.0)) - along;
    vec2 wall = place.xz + ahead * far;
    float side = view[2].z < 0.0 ? -1.0 : 1.0;  // keeps the place where the angle jumps behind the viewer
    float turn = atan(wall.x * side, wall.y * side) / 6.2832 + 0.25 - 0.25 * side;
    vec2 at = vec2(turn * _Walls.z + (detail.b - 0.5) * 0.06,
                   1.0 - clamp(far * rise / _Walls.y, 0.02, 0.98));
    show(shade(seen, place) + textureLod(_Mirrored, at, 0.0).rgb * detail.g * _Walls.w / (1.0 + 3.0 * rise), 1.0);
}
#endif
