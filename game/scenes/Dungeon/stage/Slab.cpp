/*
 * Turns slabs into corners of rectangles and shows such corners as one mesh. Each named face adds
 * four corners with position, normal, place in the picture and shade; the mesh then makes two
 * triangles of every four. Corners must therefore come in whole groups of four and in the order
 * used here.
 */
#include "game/scenes/Dungeon/stage/Slab.h"

namespace Ashgrove::Game::DungeonStage {

Faces Slab::facesOn(const Node& node) {
    Faces all;
    for (const auto& component : node.components())
        if (const auto* slab = dynamic_cast<const Slab*>(component.get())) slab->addTo(all);
    return all;
}

void Slab::addTo(Faces& all) const {
    struct Side {
        std::string_view name;
        glm::vec3 outward, right;
        float light;
    };
    static const Side sides[] = {{"front", {0, 0, -1}, {1, 0, 0}, 1},    {"back", {0, 0, 1}, {-1, 0, 0}, 1},
                                 {"left", {-1, 0, 0}, {0, 0, -1}, 0.8f}, {"right", {1, 0, 0}, {0, 0, 1}, 0.8f},
                                 {"top", {0, 1, 0}, {1, 0, 0}, 1},       {"bottom", {0, -1, 0}, {1, 0, 0}, 0.7f}};
    const glm::vec2 squares{4, 3};
    constexpr float rim = 0.006f;  // keeps the neighbouring squares out
    for (const Side& side : sides) {
        if (faces.find(side.name) == faces.npos) continue;
        const glm::vec3 down = glm::cross(side.outward, side.right);
        const engine::Color lit = color * engine::Color{side.light, side.light, side.light, 1};
        for (const glm::vec2 corner : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(1, 1), glm::vec2(0, 1)}) {
            // For the front, right is +x and down is -y, so corner (0, 0) gives (-1, 1, -1), the
            // top left; half the size then scales it.
            const glm::vec3 way = side.outward + side.right * (corner.x * 2 - 1) + down * (corner.y * 2 - 1);
            // For picture (1, 0) and the top left corner, the clamp gives 0.006, and so u is 1.006
            // / 4 = 0.2515.
            const glm::vec2 inSquare = glm::clamp(glm::mix(from, to, corner), rim, 1 - rim);
            all.push_back({.position = at + way * size * 0.5f,
                           .normal = side.outward,
                           .uv = (picture + inSquare) / squares,
                           .color = lit.bytes()});
        }
    }
}

void Masonry::show(Faces faces) {
    own_->vertices = std::move(faces);
    const size_t count = own_->vertices.size() / 4 * 6;
    // The pattern never changes, so indices from before are kept and only missing ones added:
    // after 12 indices, the next face starts at corner 8. Surplus ones are cut off below.
    for (auto first = uint32_t(own_->indices.size() / 6 * 4); own_->indices.size() < count; first += 4)
        for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) own_->indices.push_back(first + corner);
    own_->indices.resize(count);
    own_->parts = {{0, int(count)}};
    ++own_->version;
    mesh = count > 0 ? own_ : nullptr;
}

}  // namespace Ashgrove::Game::DungeonStage
