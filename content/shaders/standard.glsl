// Solid things in space, in the light of the scene.
#include "figure.glsl"
#pragma default _Glossiness 0.5
#pragma default _Rim 0.35
#pragma default _RimEffectScale 1
#pragma default _GIDiffuseScale 1
#pragma default _SelfIllumination 1
#pragma default _Lit 1
#pragma default _Casts 1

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
uniform float _Casts;             // what throws no shadow is ground, on which those of others are to be seen well

#ifndef OPACITY
#define OPACITY (1.0 - _Fade)
#endif

#ifndef VERTEX
#ifdef CASTING
void main() {
    if (surface().a * OPACITY <= speck(place * 500.0)) discard;
    result = vec4(0);
}
#else
// Light adds up in other numbers than those that screens show.
vec3 asLight(vec3 shown) { return pow(shown, vec3(2.2)); }

#ifdef LAMPS
uniform int lampCount;
uniform vec4 lampPlaces[3];  // and one over the square of how far each reaches
uniform vec4 lampColors[3];

vec3 lampsOn(vec3 n) {
    vec3 sum = vec3(0);
    for (int i = 0; i < lampCount; ++i) {
        vec3 way = lampPlaces[i].xyz - place;
        float square = dot(way, way), left = max(1.0 - square * lampPlaces[i].w, 0.0);
        sum += lampColors[i].rgb * (left * left * max(dot(n, way) * inversesqrt(square) * 0.8 + 0.2, 0.0));
    }
    return sum;
}
#else
vec3 lampsOn(vec3 n) { return vec3(0); }
#endif

void main() {
    vec4 own = surface();
    vec3 base = asLight(own.rgb);

    vec3 n = normalize(gl_FrontFacing ? normal : -normal), toEye = normalize(eye.xyz - place);
    float open = sunAt(place + n * shadowPixel.y);
    vec3 around = asLight(mix(below.rgb, above.rgb, n.y * 0.5 + 0.5)) * _GIDiffuseScale;
    around *= 1.0 - shadow.a * (1.0 - open) * (1.0 - _Casts);
    vec3 sun = asLight(light.rgb) * open;
    float facing = smoothstep(-0.1, 1.0, dot(n, toLight.xyz));
    vec3 lit = base * (1.0 - 0.7 * _Metallic) * (around + sun * facing + lampsOn(n));

    float polish = exp2(1.0 + 9.0 * _Glossiness);
    float shine = pow(max(dot(n, normalize(toLight.xyz + toEye)), 0.0), polish) * polish * 0.04 * _Glossiness;
    float edge = pow(1.0 - max(dot(n, toEye), 0.0), 3.0);
    vec3 mirrored = asLight(mix(below.rgb, above.rgb, smoothstep(-0.3, 0.5, reflect(-toEye, n).y)));
    lit += mix(vec3(0.3), base * 2.5, _Metallic) * (shine * sun + mirrored * _Metallic);
    lit += edge * _Rim * _RimEffectScale * asLight(above.rgb);
    lit += asLight(_EmissionColor.rgb * texture(_EmissionMap, uv).rgb) * _SelfIllumination + base * _BloomStrength;

    show(pow(lit, vec3(1.0 / 2.2)), own.a * OPACITY);
}
#endif
#endif
