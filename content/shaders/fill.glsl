// The parts of a canvas that have neither a picture nor anything that cuts them off, drawn in a third of the time.
#include "common.glsl"
#pragma default _DstBlend 10
#pragma default _Queue 3000

through vec4 color;

#ifdef VERTEX
void main() {
    color = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = projection * view * world * vec4(vertexPosition, 1);
}
#else
void main() { result = color; }
#endif
