// Solid things that crumble to glowing dust while _Fade goes from 0 to 1.
#pragma default _Fade 0
#pragma default _DustColor 1 0.55 0.2 1
#define main asEver
#include "standard.glsl"
#undef main

uniform float _Fade;
uniform vec4 _DustColor;

#ifdef VERTEX
void main() { asEver(); }
#else
float grain(vec3 at) { return fract(sin(dot(floor(at), vec3(12.99, 78.23, 37.72))) * 43758.55); }

void main() {
    float left = 0.35 * grain(place * 150.0) + 0.65 * grain(place * 45.0) - _Fade * 1.15;
    if (_Fade > 0.0 && left < 0.0) discard;
    asEver();
    result.rgb += _DustColor.rgb * smoothstep(0.16, 0.0, left) * step(0.001, _Fade) * result.a;
}
#endif
