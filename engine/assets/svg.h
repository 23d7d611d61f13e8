#pragma once

#include <memory>
#include <string_view>

namespace engine {

struct Sprite;

// Draws an SVG file; none when it isn't one. Its outermost element may say data-border="left bottom right top" (or one
// number for all), in the drawing's own units, for nine-slice images, and data-scale="3" for pixels a unit in place
// of 2.
std::shared_ptr<Sprite> drawSvg(std::string_view file);

}  // namespace engine
