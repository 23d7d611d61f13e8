#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <string>

#include "engine/base/Color.h"

namespace engine {
struct ModelFile;
class Texture;
}  // namespace engine

namespace Packing {

// How a model is photographed.
struct Shot {
    glm::ivec2 size{256};
    int samples = 3;  // a pixel, in each direction
    std::string motion = "idle";
    float time = 0;
    glm::vec2 turn{-24, 6};  // degrees that the camera goes around to the model's left, and up
    // The whole model fills the picture, or its face does, with this many heads side by side.
    float heads = 0;
    float zoom = 0.94f;  // 1 leaves no margin
    glm::vec2 shift{0};  // of the model, in shares of the picture's smaller side
    float ground = 0;    // where it stands, in shares of the height; 0 puts it into the middle
    float metres = 0;    // that much is seen from its feet upwards, however it moves; 0 fits the picture to it
    engine::Color light{1, 0.93f, 0.82f}, above{0.52f, 0.56f, 0.78f}, below{0.36f, 0.24f, 0.34f};
    engine::Color rim{0.62f, 0.52f, 1};  // from behind
};

// The model before nothing, in light and with its own shadows. The same on every machine.
std::shared_ptr<engine::Texture> photograph(const engine::ModelFile& model, const Shot& shot);

}  // namespace Packing
