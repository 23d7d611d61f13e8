// Solid things in space, in the light of the scene.
#include "common.glsl"
#pragma default _Color 1 1 1 1
#pragma default _Glossiness 0.5
#pragma default _Rim 0.35
#pragma default _ZTest 1
#pragma default _ZWrite 1
#pragma default _Cull 1
#pragma default _Queue 2000

uniform sampler2D _MainTex;
uniform sampler2D _EmissionMap;
uniform vec4 _Color;
uniform vec4 _EmissionColor;
uniform float _Cutoff;
uniform float _Glossiness;
uniform float _Metallic;
uniform float _Rim;  // how much the edges catch of the light from all around

through vec3 place;
through vec3 normal;
through vec2 uv;
through vec4 color;

#ifdef VERTEX
layout(std140) uniform Bones {
    mat4 bones[128];
};
uniform bool skinned;

void main() {
    mat4 own = world;
    if (skinned)
        own = bones[int(vertexBones.x)] * vertexWeights.x + bones[int(vertexBones.y)] * vertexWeights.y +
              bones[int(vertexBones.z)] * vertexWeights.z + bones[int(vertexBones.w)] * vertexWeights.w;
    vec4 at = own * vec4(vertexPosition, 1);
    place = at.xyz;
    normal = mat3(own) * vertexNormal;
    uv = vertexUv;
    color = vertexColor * _Color;
    gl_Position = projection * view * at;
}
#else
// Light adds up in other numbers than those that screens show.
vec3 asLight(vec3 shown) { return pow(shown, vec3(2.2)); }

void main() {
    vec4 picture = texture(_MainTex, uv);
    float opacity = picture.a * color.a;
    if (opacity < _Cutoff) discard;
    vec3 surface = asLight(picture.rgb / max(picture.a, 0.004) * color.rgb);

    vec3 n = normalize(gl_FrontFacing ? normal : -normal), toEye = normalize(eye.xyz - place);
    vec3 around = asLight(mix(below.rgb, above.rgb, n.y * 0.5 + 0.5));
    vec3 sun = asLight(light.rgb) * smoothstep(-0.1, 1.0, dot(n, toLight.xyz));
    vec3 lit = surface * (1.0 - 0.7 * _Metallic) * (around + sun);

    float polish = exp2(1.0 + 9.0 * _Glossiness);
    float shine = pow(max(dot(n, normalize(toLight.xyz + toEye)), 0.0), polish) * polish * 0.04 * _Glossiness;
    float edge = pow(1.0 - max(dot(n, toEye), 0.0), 3.0);
    vec3 mirrored = asLight(mix(below.rgb, above.rgb, smoothstep(-0.3, 0.5, reflect(-toEye, n).y)));
    lit += mix(vec3(0.3), surface * 2.5, _Metallic) * (shine * asLight(light.rgb) + mirrored * _Metallic);
    lit += edge * _Rim * asLight(above.rgb);
    lit += asLight(_EmissionColor.rgb * texture(_EmissionMap, uv).rgb);

    float haze = clamp((distance(eye.xyz, place) - fogRange.x) * fogRange.y, 0.0, 1.0);
    vec3 seen = mix(pow(lit, vec3(1.0 / 2.2)), fog.rgb, haze);
    result = vec4(seen * opacity, opacity);
}
#endif
