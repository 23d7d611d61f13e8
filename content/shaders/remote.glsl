// The same as canvas, as if seen on a screen: blue, and in lines.
#define TONE(shown) vec4(vec3(0.5, 0.9, 1.25) * (0.2 + dot(shown.rgb, vec3(0.3, 0.59, 0.11))), shown.a * (0.8 + 0.12 * sin(gl_FragCoord.y)))
#include "canvas.glsl"
