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
    vec4 fogRange;  // start, one over its length, density, and whether that is squared
    mat4 toShadows;
    vec4 shadow;       // what covers the ground where the sun doesn't get
    vec4 shadowPixel;  // its size in the map, and in the world
};

uniform mat4 world;

// How much of something the fog hides.
float haze(vec3 at) {
    float far = distance(eye.xyz, at), thick = far * fogRange.z;
    float kept = exp(-thick * mix(1.0, thick, fogRange.w));
    return 1.0 - kept * (1.0 - clamp((far - fogRange.x) * fogRange.y, 0.0, 1.0));
}
