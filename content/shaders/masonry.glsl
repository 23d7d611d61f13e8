// The stone of the gate dungeon, in the light of the lantern that the party carries. It fills the screen, so it is cheap.
#include "common.glsl"
#include "sun.glsl"
#pragma default _ZTest 1
#pragma default _ZWrite 1
#pragma default _Cull 1
#pragma default _Queue 1900
#pragma default _Lit 1
#pragma default _Fade 1
#pragma default _Near 1.42 1.24 1 1
#pragma default _Far 0.8 0.84 1.15 1

uniform lowp sampler2D _MainTex;
uniform vec4 _Near;  // the light at the party, and where the fog begins to win
uniform vec4 _Far;
uniform float _Fade;
through vec3 away;
through vec2 uv;
through vec3 color;
#if defined(HARD_SHADOWS) || defined(SOFT_SHADOWS)
#define SHADED
through vec3 place;
#endif

#ifdef VERTEX
void main() {
    vec4 at = world * vec4(vertexPosition, 1);
    away = at.xyz - eye.xyz;
    uv = vertexUv;
    color = vertexColor.rgb * _Fade;
#ifdef SHADED
    place = at.xyz;
#endif
    gl_Position = projection * view * at;
}
#else
void main() {
    float far = length(away);
    vec3 lit = texture(_MainTex, uv).rgb * color * mix(_Near.rgb, _Far.rgb, min(far * 1.3, 1.0));
#ifdef SHADED
    lit = shade(lit, place);
#endif
    result = vec4(mix(lit, fog.rgb, clamp((far - fogRange.x) * fogRange.y, 0.0, 1.0)), 1);
}
#endif
