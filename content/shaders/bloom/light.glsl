// What shines by itself. Everything else only hides it.
#include "figure.glsl"

uniform sampler2D _EmissionMap;
uniform vec4 _EmissionColor;
uniform float _DstBlend;  // 1: it adds its light to what is behind
uniform float _Round;

#ifndef VERTEX
void main() {
    vec4 own = surface();
    if (_DstBlend == 1.0) {
        float spot = clamp(1.0 - length(uv * 2.0 - 1.0), 0.0, 1.0);
        result = vec4(own.rgb * own.a * mix(1.0, spot * spot, _Round), 0);
    } else {
        result = vec4(_EmissionColor.rgb * texture(_EmissionMap, uv).rgb, 1) * own.a;
    }
}
#endif
