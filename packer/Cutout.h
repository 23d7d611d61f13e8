#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <vector>

namespace engine {
class Texture;
}

namespace Packing {

// Where a picture lies among others.
struct Placement {
    glm::vec2 at{0};  // its middle, in pixels from the frame's middle, upwards
    float size = 1;
    float turn = 0;  // degrees
    float alpha = 1;
    bool glows = false;  // adds its light to what is there
};

// The picture that others are laid onto.
class Frame {
public:
    explicit Frame(glm::ivec2 size) : size_(size), pixels_(size_t(size.x * size.y)) {}

    // Four bytes a pixel; the last one says nothing.
    const uint32_t* pixels();

private:
    friend class Cutout;
    glm::ivec2 size_;
    // Each channel has twice the room that it needs, so that all four go through one calculation.
    std::vector<uint64_t> pixels_;
    std::vector<uint32_t> packed_;
};

// A picture made ready for being laid onto frames, moved, turned and in any size. It is quick enough for films.
class Cutout {
public:
    explicit Cutout(const engine::Texture& picture);
    void lay(Frame& frame, const Placement& placement) const;

private:
    glm::ivec2 size_;               // of the part that isn't clear, with a clear border
    glm::vec2 middle_;              // of the whole picture
    std::vector<uint32_t> pixels_;  // their colours already weakened by their opacity
};

}  // namespace Packing
