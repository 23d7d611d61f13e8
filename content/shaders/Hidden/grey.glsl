#define FADED
#include "grey.glsl"
