#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <optional>
#include <variant>
#include <vector>

#include "engine/base/Rect.h"

namespace engine {

class Material;
class RenderTexture;
class Texture;

struct CanvasVertex {
    glm::vec3 position;  // in the canvas's space
    glm::vec2 uv;        // from the picture's top left
    uint32_t color;      // bytes red, green, blue, opacity, from the lowest
};

// Triangles of a canvas that are drawn in one go.
struct CanvasBatch {
    std::variant<std::shared_ptr<Texture>, std::shared_ptr<RenderTexture>> texture;  // none is plain white
    std::shared_ptr<Material> material;                                              // none is the canvas's own shader
    int firstVertex = 0, vertexCount = 0;
    std::optional<Rect> clip;  // in the canvas's space
    // Masks: write makes the drawn shape the mask one level deeper, erase takes it back, and drawing is cut to depth.
    enum class Mask { Cut, Write, Erase } mask = Mask::Cut;
    int maskDepth = 0;
};

// What a canvas hands to the renderer. It keeps the same version as long as nothing changes.
struct CanvasMesh {
    std::vector<CanvasVertex> vertices;
    std::vector<CanvasBatch> batches;
    uint32_t version = 0;
    mutable std::shared_ptr<void> device;  // the renderer's own copy
};

}  // namespace engine
