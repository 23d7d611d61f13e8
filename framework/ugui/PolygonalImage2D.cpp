/*
 * Draws the picture as a fan of triangles around the first point and takes hits by the same
 * polygon. Points are in the coordinates of the node's rectangle, so they don't follow when its
 * size changes.
 */
#include "framework/ugui/PolygonalImage2D.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/world/Node.h"

namespace ZORNFW::uGUI {

using engine::Rect;

void PolygonalImage2D::created() {
    if (points_.empty()) resetPoints();
}

void PolygonalImage2D::setPoints(std::vector<glm::vec2> points) {
    points_ = std::move(points);
    markMesh();
}

std::vector<glm::vec2> PolygonalImage2D::corners(float inwards) const {
    const Rect all = node().makeRect().rect();
    // At 0.05, a rectangle 100 wide loses 5 on each side.
    const glm::vec2 min = all.min + all.size() * inwards, max = all.max - all.size() * inwards;
    return {{min.x, max.y}, max, {max.x, min.y}, min};
}

void PolygonalImage2D::buildMesh(std::vector<engine::CanvasVertex>& mesh) {
    const Rect place = node().rect()->rect();
    Rect uv{{0, 0}, {1, 1}};
    if (sprite() && sprite()->texture) {
        const glm::vec2 texture(sprite()->texture->width(), sprite()->texture->height());
        uv = {sprite()->area.min / texture, sprite()->area.max / texture};
    }
    const auto vertex = [&](glm::vec2 point) {
        // The lower bound keeps a rectangle without width or height from dividing by 0.
        const glm::vec2 share = (point - place.min) / glm::max(place.size(), glm::vec2(1e-4f));
        return engine::CanvasVertex{
            {point, 0}, glm::mix(uv.min, uv.max, glm::vec2(share.x, 1 - share.y)), color().bytes()};
    };
    // Four points give the triangles 0 1 2 and 0 2 3; fewer than three points give none.
    for (size_t i = 2; i < points_.size(); ++i)
        mesh.insert(mesh.end(), {vertex(points_[0]), vertex(points_[i - 1]), vertex(points_[i])});
}

// A line to the right crosses the edge an odd number of times.
bool PolygonalImage2D::isHit(glm::vec2 point) const {
    bool inside = false;
    for (size_t i = 0; i < points_.size(); ++i) {
        const glm::vec2 a = points_[i ? i - 1 : points_.size() - 1], b = points_[i];
        // Counting an end at exactly this height as above lets a corner shared by two edges count
        // properly, and skips level edges, which would divide by 0 below.
        if ((a.y >= point.y) == (b.y >= point.y)) continue;
        if (point.x <= a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x)) inside = !inside;
    }
    return inside;
}

}  // namespace ZORNFW::uGUI
