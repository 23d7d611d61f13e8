// Only what is brighter than this.
#define LOOKS
#include "picture.glsl"
uniform float _Threshold;

#ifndef VERTEX
vec4 look(vec2 at) { return vec4(max(texture(_MainTex, at).rgb - _Threshold, 0.0), 1); }
#endif
