// A whole picture, over all that there is.
#include "common.glsl"
#pragma default _DstBlend 10

uniform sampler2D _MainTex;
through vec2 uv;

#ifdef VERTEX
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    uv = vec2(corner.x, 1.0 - corner.y);
    gl_Position = vec4(corner * 2.0 - 1.0, 0, 1);
    gl_Position.y *= sign(projection[1][1]);  // textures are kept upside down
}
#else
#ifdef LOOKS
vec4 look(vec2 at);  // what the file that includes this one makes of it
#else
vec4 look(vec2 at) { return texture(_MainTex, at); }
#endif
void main() { result = look(uv); }
#endif
