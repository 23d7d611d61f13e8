#pragma once

#include <span>
#include <vector>

#include "engine/base/Color.h"
#include "engine/canvas/CanvasMesh.h"

namespace engine {

// Adds two triangles: top left, top right, bottom right, bottom right, bottom left, top left. The uv rectangle has the
// picture's upper edge in its minimum.
inline void addQuad(std::vector<CanvasVertex>& mesh, const Rect& place, const Rect& uv, uint32_t color) {
    const CanvasVertex topLeft{{place.min.x, place.max.y, 0}, uv.min, color};
    const CanvasVertex topRight{{place.max, 0}, {uv.max.x, uv.min.y}, color};
    const CanvasVertex bottomRight{{place.max.x, place.min.y, 0}, uv.max, color};
    const CanvasVertex bottomLeft{{place.min, 0}, {uv.min.x, uv.max.y}, color};
    mesh.insert(mesh.end(), {topLeft, topRight, bottomRight, bottomRight, bottomLeft, topLeft});
}

// Adds the same triangles shifted and in one colour, which is as opaque as they are.
inline void addCopy(std::vector<CanvasVertex>& mesh, std::span<const CanvasVertex> original, glm::vec2 offset,
                    Color color) {
    for (CanvasVertex vertex : original) {
        vertex.position += glm::vec3(offset, 0);
        vertex.color = (color * Color{1, 1, 1, float(vertex.color >> 24) / 255}).bytes();
        mesh.push_back(vertex);
    }
}

}  // namespace engine
