// What every shader knows: the camera, the light and the air between them.

#ifdef VERTEX
#define through out
in vec3 vertexPosition;
in vec2 vertexUv;
in vec4 vertexColor;
in vec3 vertexNormal;
in vec4 vertexBones;
in vec4 vertexWeights;
#else
#define through in
out vec4 result;
#endif

layout(std140) uniform Scene {
    mat4 view;
    mat4 projection;
    vec4 eye;
    vec4 clock;  // seconds
    vec4 toLight;
    vec4 light;
    vec4 above;
    vec4 below;
    vec4 fog;
    vec4 fogRange;  // start, and one over its length
};

uniform mat4 world;
