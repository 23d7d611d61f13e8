#pragma once

#include <cstdint>
#include <glm/gtc/type_precision.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <vector>

namespace engine {

struct MeshVertex {
    glm::vec3 position{0};
    glm::vec3 normal{0};
    glm::vec2 uv{0};              // from the picture's top left
    uint32_t color = 0xffffffff;  // bytes red, green, blue, opacity, from the lowest
    glm::u8vec4 bones{0};         // that move it
    glm::u8vec4 weights{0};       // how much each does; together 255, or nothing when no bone moves it
};

// The shape of something in space. The corners of a triangle run clockwise when they are seen from outside.
struct Mesh {
    static constexpr size_t maxBones = 128;

    // Triangles of one material.
    struct Part {
        int firstIndex = 0, indexCount = 0;
    };

    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<Part> parts;
    std::vector<Part> coarse;  // the same in fewer triangles, for when it is small in the picture, or nothing
    uint32_t version = 0;      // changes with the content
    mutable std::shared_ptr<void> device;  // the renderer's own copy
};

}  // namespace engine
