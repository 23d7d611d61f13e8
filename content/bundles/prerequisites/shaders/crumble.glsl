// Solid things that crumble to glowing dust while _Fade goes from 0 to 1.
#pragma default _DustColor 1 0.55 0.2 1
#define OPACITY 1.0
#define main asEver
#include "standard.glsl"
#undef main

uniform vec4 _DustColor;

#ifdef VERTEX
void main() { asEver(); }
#else
void main() {
    float left = 0.35 * speck(place * 420.0) + 0.65 * speck(place * 110.0) - _Fade * 1.15;
    if (_Fade > 0.0 && left < 0.0) discard;
    asEver();
    result.rgb += _DustColor.rgb * smoothstep(0.16, 0.0, left) * step(0.001, _Fade) * result.a;
}
#endif
