// A figure of nothing but light, brightest along its edges.
#include "figure.glsl"

#ifndef VERTEX
void main() {
    vec3 n = normalize(normal);
    float edge = 1.0 - abs(dot(n, normalize(eye.xyz - place)));
    float own = dot(surface().rgb, vec3(0.3, 0.5, 0.2));
    result = vec4(vec3(0.4 + 0.9 * own * (0.6 + 0.4 * n.y) + edge * edge * 1.5), 1);
}
#endif
