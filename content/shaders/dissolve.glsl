// A figure that comes together from the ground up, behind a glowing edge, while _Fade goes from 0 to 1. Only what lies
// within _Width of _Center is seen, so that it can also be closed in.
#pragma default _Fade 1
#pragma default _Width 4 2 4 0
#pragma default _EdgeColor 0.5 0.8 1 1
#define OPACITY 1.0
#define main asEver
#include "standard.glsl"
#undef main

uniform vec4 _Center;  // in the world
uniform vec4 _Width;   // to each side, and upward
uniform vec4 _EdgeColor;

#ifdef VERTEX
void main() { asEver(); }
#else
void main() {
    vec3 away = abs(place - _Center.xyz) / max(_Width.xyz, 0.0001);
    float grain = speck(place * 120.0 / max(_Width.y, 0.0001));
    float there = min(_Fade * 1.45 - away.y - 0.3 * grain, 4.0 * (1.0 - max(away.x, away.z)));
    if (_Fade <= 0.0 || there < 0.0) discard;
    asEver();
    result.rgb += _EdgeColor.rgb * smoothstep(0.15, 0.0, there) * result.a;
}
#endif
