// The walls of the hall while the other world shines on them: its light spreads from the gate with _DimensionValue.
#include "figure.glsl"

uniform float _DimensionValue;

#ifndef VERTEX
void main() {
    vec4 own = surface();
    float far = distance(place, vec3(0, 0.7, -2.5));
    float lit = smoothstep(0.0, 1.5, _DimensionValue * 8.0 - far) / (1.0 + 0.25 * far * far);
    own.rgb = own.rgb * mix(vec3(1), vec3(2.4, 0.7, 1.6), lit) + vec3(0.16, 0.01, 0.14) * lit;
    show(own.rgb, own.a);
}
#endif
