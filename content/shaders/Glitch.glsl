// A picture on a canvas whose reception is bad: it tears into stripes, its colours come apart, and lines run over it.
#define TONE(shown) torn()
vec4 torn();
#include "canvas.glsl"
#pragma default _Alpha 1
#pragma default _Scale 1

uniform vec4 _Color;
uniform float _Alpha;
uniform float _OffsetU, _OffsetV, _Rotation, _Scale;  // of the picture; degrees
uniform float _PixelGlitchIntensity;                  // how far stripes are torn, in shares of the picture
uniform float _PixelGlitchWidth;                      // how high they are
uniform float _PixelGlitchAnim;                       // other stripes for each whole number
uniform float _PixelGlitchDir;                        // which way, in degrees
uniform float _ColorPhaseInt;                         // how far red and blue are apart
uniform vec4 _ColorPhaseDir;
uniform float _Scanline, _ScanlineSpd;    // how dark the lines are, and how fast they run
uniform float _PixelCountU, _PixelCountV;  // coarse pixels across and down; 0 leaves the picture fine

#ifndef VERTEX
float noise(vec2 at) { return fract(sin(dot(at, vec2(12.9898, 78.233))) * 43758.5453); }
vec2 turn(vec2 at, float degrees) {
    float c = cos(radians(degrees)), s = sin(radians(degrees));
    return vec2(c * at.x - s * at.y, s * at.x + c * at.y);
}
vec4 look(vec2 at) {
    bool inside = all(greaterThanEqual(at, vec2(0))) && all(lessThanEqual(at, vec2(1)));
    return inside ? texture(_MainTex, at) : vec4(0);
}

vec4 torn() {
    vec2 at = turn(uv - 0.5, _Rotation) / max(_Scale, 0.001) + 0.5 - vec2(_OffsetU, _OffsetV);
    vec2 way = turn(vec2(1, 0), _PixelGlitchDir);
    float stripe = floor(dot(at, vec2(-way.y, way.x)) / max(_PixelGlitchWidth, 0.001));
    at += way * (noise(vec2(stripe, floor(_PixelGlitchAnim))) - 0.5) * _PixelGlitchIntensity;
    if (_PixelCountU > 0.0) at.x = (floor(at.x * _PixelCountU) + 0.5) / _PixelCountU;
    if (_PixelCountV > 0.0) at.y = (floor(at.y * _PixelCountV) + 0.5) / _PixelCountV;
    vec2 apart = _ColorPhaseDir.xy * _ColorPhaseInt;
    vec4 red = look(at + apart), green = look(at), blue = look(at - apart);
    vec4 seen = vec4(red.r, green.g, blue.b, max(green.a, max(red.a, blue.a)));
    seen.rgb *= 1.0 - _Scanline * (0.5 + 0.5 * sin((uv.y * 120.0 + clock.x * _ScanlineSpd) * 6.2832));
    return seen * color * vec4(_Color.rgb, 1) * _Color.a * _Alpha;
}
#endif
