#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace engine {

// A value over time that runs smoothly through its keys. Before the first key and behind the last it stands still.
class Curve {
public:
    struct Key {
        float time, value;
        float in = 0, out = 0;  // slopes before and behind the key; an infinite one makes a step
    };

    // Straight from 0 to 1.
    Curve() : Curve({{0, 0, 1, 1}, {1, 1, 1, 1}}) {}
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}

    // By name: linear, in (slow start), out (slow end), smooth (both), back (overshoots), step. Or by its keys, each as
    // "time value" or "time value in out": "0 0, 0.3 1.2, 1 1".
    static std::optional<Curve> parse(std::string_view text);

    float at(float time) const;
    const std::vector<Key>& keys() const { return keys_; }

private:
    std::vector<Key> keys_;
};

}  // namespace engine
