// The other world behind a gate: a slow whirl that opens from its middle while _DimensionValue goes from 0 to 1.
#include "figure.glsl"

uniform float _DimensionValue;

#ifndef VERTEX
void main() {
    vec2 away = uv * 2.0 - 1.0;
    float far = length(away);
    float arms = sin(atan(away.y, away.x) * 3.0 + far * 11.0 - clock.x * 2.0) * 0.5 + 0.5;
    vec3 whirl = mix(vec3(0.25, 0.03, 0.4), vec3(1.0, 0.3, 0.45), arms * arms) + vec3(1.0, 0.8, 0.7) * exp(-far * 4.0);
    float open = smoothstep(0.0, 0.3, _DimensionValue * 1.8 - far);
    show(mix(vec3(0.02, 0.03, 0.06), whirl, open), 1.0);
}
#endif
