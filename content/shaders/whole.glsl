// The same as canvas, for what no mask or edge cuts off; most of a screen, drawn in less time.
#define WHOLE
#include "canvas.glsl"
