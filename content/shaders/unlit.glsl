// Things in space that look the same in every light.
#include "figure.glsl"
#pragma default _SelfIllumination 1

uniform float _SelfIllumination;  // times its brightness

#ifndef VERTEX
void main() {
    vec4 own = surface();
#ifdef SHADED
    own.rgb = shade(own.rgb, place);
#endif
    show(own.rgb * _SelfIllumination, own.a);
}
#endif
