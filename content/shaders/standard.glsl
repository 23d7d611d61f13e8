// Solid things in space, in the light of the scene.
#include "figure.glsl"
#pragma default _Glossiness 0.5
#pragma default _Rim 0.35
#pragma default _RimEffectScale 1
#pragma default _GIDiffuseScale 1
#pragma default _SelfIllumination 1

uniform sampler2D _EmissionMap;
uniform vec4 _EmissionColor;
uniform float _Glossiness;
uniform float _Metallic;
uniform float _Rim;  // how much the edges catch of the light from all around
// What a stage or an effect does to it
uniform float _RimEffectScale;    // times the light on its edges
uniform float _GIDiffuseScale;    // times the light from all around
uniform float _SelfIllumination;  // times its own glow
uniform float _BloomStrength;     // it shines in its own colours
uniform float _Fade;              // 0 is all there and 1 gone, where it is blended

#ifndef OPACITY
#define OPACITY (1.0 - _Fade)
#endif

#ifndef VERTEX
// Light adds up in other numbers than those that screens show.
vec3 asLight(vec3 shown) { return pow(shown, vec3(2.2)); }

void main() {
    vec4 own = surface();
    vec3 base = asLight(own.rgb);

    vec3 n = normalize(gl_FrontFacing ? normal : -normal), toEye = normalize(eye.xyz - place);
    vec3 around = asLight(mix(below.rgb, above.rgb, n.y * 0.5 + 0.5)) * _GIDiffuseScale;
    vec3 sun = asLight(light.rgb) * smoothstep(-0.1, 1.0, dot(n, toLight.xyz));
    vec3 lit = base * (1.0 - 0.7 * _Metallic) * (around + sun);

    float polish = exp2(1.0 + 9.0 * _Glossiness);
    float shine = pow(max(dot(n, normalize(toLight.xyz + toEye)), 0.0), polish) * polish * 0.04 * _Glossiness;
    float edge = pow(1.0 - max(dot(n, toEye), 0.0), 3.0);
    vec3 mirrored = asLight(mix(below.rgb, above.rgb, smoothstep(-0.3, 0.5, reflect(-toEye, n).y)));
    lit += mix(vec3(0.3), base * 2.5, _Metallic) * (shine * asLight(light.rgb) + mirrored * _Metallic);
    lit += edge * _Rim * _RimEffectScale * asLight(above.rgb);
    lit += asLight(_EmissionColor.rgb * texture(_EmissionMap, uv).rgb) * _SelfIllumination + base * _BloomStrength;

    show(pow(lit, vec3(1.0 / 2.2)), own.a * OPACITY);
}
#endif
