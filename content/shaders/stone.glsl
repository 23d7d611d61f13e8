// Floors, steps and pedestals: the light is painted on them, and shadows fall on them.
#pragma default _Lit 1
#define SHADED
#include "unlit.glsl"
