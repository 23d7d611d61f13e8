/*
 * Builds the list of draws for one camera, or for the overlays on the screen. Both entry points
 * set the matrices first and then have the chosen renderables paint; these call back into canvas()
 * and mesh(), which append draws stamped with the sorting order in order_. At the end the draws
 * between canvases are rearranged. The result is a reference to draws_, so the next call
 * overwrites it, and its draws point to meshes, materials and bones that belong to others and must
 * outlive their use.
 */
#include "engine/space/DrawList.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/log.h"
#include "engine/space/Camera.h"
#include "engine/space/Material.h"
#include "engine/space/Renderable.h"
#include "engine/world/Node.h"

namespace engine {

const std::vector<DrawList::Draw>& DrawList::see(const Camera& camera) {
    camera_ = &camera;
    view_ = camera.view();
    projection_ = camera.projection();
    return collect([&](const Renderable& one) { return !one.isOverlay() && camera.sees(one.node()); });
}

const std::vector<DrawList::Draw>& DrawList::seeOverlays(glm::vec2 screen) {
    // Without a camera pixelsToMetre() answers infinity, so overlays are shown with their full
    // parts.
    camera_ = nullptr;
    view_ = glm::mat4(1);
    projection_ = glm::orthoLH_NO(0.0f, screen.x, 0.0f, screen.y, -1000.0f, 1000.0f);
    return collect([](const Renderable& one) { return one.isOverlay(); });
}

const std::vector<DrawList::Draw>& DrawList::collect(const std::function<bool(const Renderable&)>& isSeen) {
    draws_.clear();
    std::vector<Renderable*> seen;
    for (Renderable* one : Listed<Renderable>::all())
        if (one->isLive() && isSeen(*one)) seen.push_back(one);
    // Stable, so that renderables of the same order keep their place in the list.
    std::ranges::stable_sort(seen, {}, &Renderable::sortingOrder);
    for (Renderable* one : seen) {
        order_ = one->sortingOrder();
        // One that throws costs just the rest of its own draws; what it added before stays, and
        // the others still paint.
        try {
            one->paint(*this);
        } catch (const std::exception& error) {
            logError(one->node().path() + ": paint: " + error.what());
        }
    }
    sort();
    return draws_;
}

void DrawList::canvas(const CanvasMesh& mesh, const glm::mat4& world) {
    draws_.push_back({.canvas = &mesh, .world = world, .order = order_});
}

void DrawList::mesh(const Mesh& mesh, std::span<const std::shared_ptr<Material>> materials, const glm::mat4& world,
                    std::span<const glm::mat4> bones) {
    if (materials.empty()) return;
    const float distance = (view_ * world[3]).z;
    constexpr float few = 100;  // with so many pixels to its metre nobody misses a model's smallest triangles
    const auto& parts = mesh.coarse.empty() || pixelsToMetre(world) > few ? mesh.parts : mesh.coarse;
    for (size_t i = 0; i < parts.size(); ++i) {
        // With fewer materials than parts the last one serves the rest: of four parts with two
        // materials, parts 1 to 3 get material 1.
        const Material* material = materials[std::min(i, materials.size() - 1)].get();
        if (!material) continue;
        draws_.push_back({.mesh = &mesh,
                          .part = parts[i],
                          .material = material,
                          .bones = bones,
                          .world = world,
                          .order = order_,
                          .queue = queue_(*material),
                          .distance = distance});
    }
}

float DrawList::pixelsToMetre(const glm::mat4& world) const {
    if (!camera_) return INFINITY;
    const float away = (projection_ * view_ * world[3]).w;
    // Half the picture's height times the projection's scale and the node's own, divided by the
    // distance: 1000 pixels, a scale of 2 and 10 metres give 500 * 2 / 10 = 100, which is not
    // above the limit, so the coarse parts are drawn; at 5 metres it is 200.
    return away > 0 ? camera_->pixelSize().y / 2 * projection_[1][1] * glm::length(world[1]) / away : INFINITY;
}

void DrawList::sort() {
    const auto place = [](const Draw& draw) {
        const bool seeThrough = draw.queue > 2500;
        // Solid draws of one order and queue tie here and stay as they were painted.
        return std::tuple(seeThrough, draw.order, draw.queue, seeThrough ? -draw.distance : 0);
    };
    // Canvases stay where they are and part the list into runs, which are sorted one by one, so
    // nothing in space moves past a canvas.
    for (auto begin = draws_.begin(); begin != draws_.end();) {
        const auto end = std::find_if(begin, draws_.end(), [](const Draw& draw) { return draw.canvas != nullptr; });
        std::stable_sort(begin, end, [&](const Draw& a, const Draw& b) { return place(a) < place(b); });
        begin = end == draws_.end() ? end : end + 1;
    }
}

}  // namespace engine
