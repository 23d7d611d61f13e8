// How far the light of a stage gets. The renderer defines what there is of it:
//   HARD_SHADOWS, SOFT_SHADOWS    the sun casts them
//   LAMPS                         some shine on this thing
//   CASTING                       it is drawn only for its shadow

#ifndef VERTEX
#if defined(HARD_SHADOWS) || defined(SOFT_SHADOWS)
uniform mediump sampler2DShadow shadows;

// How much of the sun gets there, from 0 to 1. Loops and not conditions leave out the looks that aren't needed, since
// the software driver takes both ways of a condition.
float sunAt(vec3 at) {
    vec3 spot = (toShadows * vec4(at, 1)).xyz;
    vec2 off = abs(spot.xy - 0.5);
    float hidden = 0.0;
#ifdef HARD_SHADOWS
    for (int looks = max(off.x, off.y) < 0.5 ? 1 : 0; looks > 0; --looks)
        hidden += 1.0 - textureLod(shadows, spot, 0.0);
    return 1.0 - hidden;
#else
    vec2 away = vec2(2.4, 0.9) * shadowPixel.x;
    for (int looks = max(off.x, off.y) < 0.5 ? 4 : 0; looks > 0; --looks) {
        hidden += 1.0 - textureLod(shadows, vec3(spot.xy + away, spot.z), 0.0);
        away = vec2(-away.y, away.x);
    }
    // Where they differ is an edge, and it is smooth after as many looks again, farther in.
    away = vec2(0.4, 1.2) * shadowPixel.x;
    float sum = hidden, count = 4.0;
    for (int looks = hidden > 0.0 && hidden < 4.0 ? 4 : 0; looks > 0; --looks) {
        sum += 1.0 - textureLod(shadows, vec3(spot.xy + away, spot.z), 0.0);
        away = vec2(-away.y, away.x);
        count += 1.0;
    }
    return 1.0 - sum / count;
#endif
}
#else
float sunAt(vec3 at) { return 1.0; }
#endif

// A surface on which the light is painted lies in shadow all the same.
vec3 shade(vec3 seen, vec3 at) { return mix(shadow.rgb, seen, 1.0 - shadow.a * (1.0 - sunAt(at))); }
#endif
