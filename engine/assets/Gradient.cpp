/*
 * Finds the colour between timed keys, and reads such keys from text.
 */
#include "engine/assets/Gradient.h"

#include "engine/assets/values.h"

namespace engine {

Color Gradient::at(float time) const {
    // The first key later than `time`: with keys at 0, 0.2 and 1, time 0.6 lies halfway between
    // the last two. Needs at least one key, which readValue() makes sure of.
    const auto next = std::ranges::upper_bound(keys_, time, {}, &Key::time);
    if (next == keys_.begin()) return keys_.front().color;
    const Key& before = *(next - 1);
    if (next == keys_.end()) return before.color;
    return before.color + (next->color - before.color) * ((time - before.time) / (next->time - before.time));
}

bool readValue(std::string_view text, Gradient& value) {
    if (Color color; readValue(text, color)) {
        value = color;
        return true;
    }
    std::vector<Gradient::Key> keys;
    for (const std::string_view part : split(text, ',')) {
        const size_t space = part.find(' ');
        const auto time = parseNumber<float>(part.substr(0, space));
        Gradient::Key key{time.value_or(0), {}};
        if (!time || space == part.npos || !readValue(trim(part.substr(space)), key.color)) return false;
        // Times may repeat, which makes a sudden change, but not go back, as at() searches them in
        // order. On failure `value` stays untouched.
        if (!keys.empty() && key.time < keys.back().time) return false;
        keys.push_back(key);
    }
    if (keys.empty()) return false;
    value = Gradient(std::move(keys));
    return true;
}

}  // namespace engine
