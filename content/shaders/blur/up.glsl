// Twice as large, and softer.
#define LOOKS
#include "picture.glsl"

#ifndef VERTEX
vec4 look(vec2 at) {
    vec2 pixel = 0.5 / vec2(textureSize(_MainTex, 0));
    vec4 sum = vec4(0);
    for (int side = -1; side <= 1; side += 2) {
        vec2 off = pixel * float(side);
        sum += texture(_MainTex, at + vec2(off.x * 2.0, 0)) + texture(_MainTex, at + vec2(0, off.y * 2.0));
        sum += (texture(_MainTex, at + off) + texture(_MainTex, at + off * vec2(1, -1))) * 2.0;
    }
    return sum / 12.0;
}
#endif
