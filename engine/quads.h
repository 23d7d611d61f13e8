#pragma once

#include <vector>

#include "engine/CanvasMesh.h"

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

}  // namespace engine
