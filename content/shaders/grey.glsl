// The same as canvas, without colours but this one.
#define TONE(shown) vec4(vec3(dot(shown.rgb, vec3(0.3, 0.59, 0.11))), shown.a) * _Color
#pragma default _Color 1 1 1 1
uniform lowp vec4 _Color;
#include "canvas.glsl"
