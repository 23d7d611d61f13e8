// Polished things: they show what the sky has all around them, in their own colour.
#include "figure.glsl"

uniform sampler2D _SkyReflection;  // all the way round, and from above to below

#ifndef VERTEX
void main() {
    vec4 own = surface();
    vec3 seen = reflect(normalize(place - eye.xyz), normalize(gl_FrontFacing ? normal : -normal));
    vec2 at = vec2(atan(seen.x, seen.z) / 6.2832 + 0.5, acos(clamp(seen.y, -1.0, 1.0)) / 3.1416);
    show(own.rgb * texture(_SkyReflection, at).rgb, own.a);
}
#endif
