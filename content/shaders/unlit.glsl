// Things in space that look the same in every light.
#include "figure.glsl"

#ifndef VERTEX
void main() {
    vec4 own = surface();
    show(own.rgb, own.a);
}
#endif
