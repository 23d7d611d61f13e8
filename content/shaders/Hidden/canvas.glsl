// The same as canvas, for what a mask fades.
#define FADED
#include "canvas.glsl"
