// The scene, with the glow around what shines in it.
#define LOOKS
#include "picture.glsl"
uniform sampler2D _Bloom;
uniform float _Intensity;

#ifndef VERTEX
vec4 look(vec2 at) {
    vec3 glow = min(texture(_Bloom, at).rgb * _Intensity, 1.0), scene = texture(_MainTex, at).rgb;
    return vec4(scene + glow * (1.0 - scene), 1);
}
#endif
