/*
 * Moves each vertex to a corner of the screen, chosen by its side of the mesh's center.
 */
#include "framework/art/Stretch.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"

namespace ZORNFW::Art::GUI {

void Stretch::modify(std::vector<engine::CanvasVertex>& mesh) {
    const auto canvas = node().above<engine::Canvas>();
    glm::vec3 center(0);
    for (const engine::CanvasVertex& vertex : mesh) center += vertex.position / float(mesh.size());
    for (engine::CanvasVertex& vertex : mesh) {
        // On a 1920 by 1080 screen, a vertex with x below and y above the center gets corner (0,
        // 1) and so the point (0, 1080).
        const glm::vec2 corner(vertex.position.x < center.x ? 0 : 1, vertex.position.y < center.y ? 0 : 1);
        vertex.position = {canvas->toLocal(corner * glm::vec2(engine::screen().size), node()), 0};
    }
}

}  // namespace ZORNFW::Art::GUI
