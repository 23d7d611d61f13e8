#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace engine {

// A colour over time. Before the first key and behind the last it stays the same.
class Gradient {
public:
    struct Key {
        float time;
        Color color;
    };

    Gradient(Color color = white) : keys_{{0, color}} {}
    explicit Gradient(std::vector<Key> keys) : keys_(std::move(keys)) {}

    Color at(float time) const;

private:
    std::vector<Key> keys_;
};

// "0 white 0%, 0.2 gold, 1 #20103000", or one colour
bool readValue(std::string_view text, Gradient& value);

}  // namespace engine
