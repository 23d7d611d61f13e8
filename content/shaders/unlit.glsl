// Things in space that look the same in every light.
#include "figure.glsl"
#pragma default _SelfIllumination 1

uniform float _SelfIllumination;  // times its brightness

#ifndef VERTEX
void main() {
    vec4 own = surface();
    show(own.rgb * _SelfIllumination, own.a);
}
#endif
