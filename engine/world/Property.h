#pragma once

#include <functional>
#include <glm/vec4.hpp>
#include <string_view>

#include "engine/base/Ref.h"

namespace engine {

// A value of a node or component that templates write and clips move by its name.
struct Property {
    using Setter = std::function<void(Object&)>;

    // Reads a text once, for setting the value as often as needed; none when the text doesn't fit.
    std::function<Setter(std::string_view text)> parse;
    // The value as up to four numbers, for clips. Not set when it isn't made of numbers.
    std::function<glm::vec4(const Object&)> read;
    std::function<void(Object&, const glm::vec4&)> write;
    bool steps = false;  // has nothing between two values, such as on and off
};

}  // namespace engine
