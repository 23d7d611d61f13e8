/*
 * Builds curves from text and evaluates them as cubic Hermite pieces between neighbouring keys.
 * Parsing accepts keys only in order of time, which the binary search in at() relies on; a curve
 * made directly from keys has to bring them in that order.
 */
#include "engine/base/Curve.h"

#include "engine/base/numbers.h"

namespace engine {

std::optional<Curve> Curve::parse(std::string_view text) {
    static const std::map<std::string_view, Curve> named = {
        {"linear", Curve()},
        {"in", Curve({{0, 0, 0, 0}, {1, 1, 2, 2}})},
        {"out", Curve({{0, 0, 2, 2}, {1, 1, 0, 0}})},
        {"smooth", Curve({{0, 0, 0, 0}, {1, 1, 0, 0}})},
        {"back", Curve({{0, 0, 3.5f, 3.5f}, {0.6f, 1.08f, 0, 0}, {1, 1, 0, 0}})},
        {"step", Curve({{0, 0, 0, INFINITY}, {1, 1, 0, 0}})},
    };
    if (const auto found = named.find(text); found != named.end()) return found->second;

    std::vector<Key> keys;
    std::vector<bool> hasSlopes;
    for (const std::string_view part : split(text, ',')) {
        const auto numbers = parseNumbers(part, ' ');
        if (!numbers || (numbers->size() != 2 && numbers->size() != 4)) return {};
        // Equal times are allowed and make a jump: from that time on the later key counts.
        if (!keys.empty() && (*numbers)[0] < keys.back().time) return {};
        hasSlopes.push_back(numbers->size() == 4);
        keys.push_back({(*numbers)[0], (*numbers)[1]});
        if (hasSlopes.back()) keys.back().in = (*numbers)[2], keys.back().out = (*numbers)[3];
    }
    if (keys.empty()) return {};
    // A key without slopes runs parallel to the line between its neighbours.
    for (size_t i = 0; i < keys.size(); ++i) {
        if (hasSlopes[i]) continue;
        // The first and the last key stand in for the neighbour they lack. In "0 0, 0.3 1.2, 1 1"
        // the slopes become 4, 1 and about -0.29.
        const Key &before = keys[i ? i - 1 : 0], &behind = keys[std::min(i + 1, keys.size() - 1)];
        const float time = behind.time - before.time;
        keys[i].in = keys[i].out = time > 0 ? (behind.value - before.value) / time : 0;
    }
    return Curve(std::move(keys));
}

float Curve::at(float time) const {
    if (keys_.empty()) return 0;
    const auto behind = std::ranges::upper_bound(keys_, time, {}, &Key::time);
    if (behind == keys_.begin()) return keys_.front().value;
    if (behind == keys_.end()) return keys_.back().value;
    const Key &a = behind[-1], &b = *behind;
    if (std::isinf(a.out) || std::isinf(b.in)) return a.value;
    // The search leaves a.time <= time < b.time, so length is above 0. Slopes are multiplied by it
    // because t runs from 0 to 1 whatever the distance of the keys: "in" at 0.5 gives 0.5 - 0.25 =
    // 0.25.
    const float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.out + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.in;
}

}  // namespace engine
