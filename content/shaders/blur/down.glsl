// Half as large, and softer.
#define LOOKS
#include "picture.glsl"

#ifndef VERTEX
vec4 look(vec2 at) {
    vec2 pixel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec4 sum = texture(_MainTex, at) * 4.0;
    sum += texture(_MainTex, at + pixel) + texture(_MainTex, at - pixel);
    sum += texture(_MainTex, at + pixel * vec2(1, -1)) + texture(_MainTex, at - pixel * vec2(1, -1));
    return sum / 8.0;
}
#endif
