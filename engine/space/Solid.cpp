/*
 * Builds one mesh out of straight-edged blocks, several of them in a circle if asked, and pairs it
 * with its material. created() calls build() once for each copy, which appends walls and a lid
 * around the origin through addFace(). created() then moves and turns just the vertices that this
 * call added. Colours, shading and picture coordinates are stored in the vertices themselves.
 */
#include "engine/space/Solid.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtc/quaternion.hpp>
#include <span>

#include "engine/assets/Texture.h"
#include "engine/base/Random.h"
#include "engine/space/Mesh.h"

namespace engine {
namespace {

// A flat one, from its corners clockwise.
void addFace(Mesh& mesh, std::span<const MeshVertex> corners) {
    const auto first = uint32_t(mesh.vertices.size());
    const glm::vec3 normal =
        glm::cross(corners[1].position - corners[0].position, corners.back().position - corners[0].position);
    // A face without area, such as the lid of a column whose taper is 0, is left out, since its
    // normal couldn't be normalized.
    if (glm::length(normal) < 1e-9f) return;
    for (const MeshVertex& corner : corners) mesh.vertices.emplace_back(corner).normal = glm::normalize(normal);
    for (uint32_t i = 2; i < corners.size(); ++i)
        mesh.indices.insert(mesh.indices.end(), {first, first + i - 1, first + i});
}

}  // namespace

void Solid::created() {
    const auto made = std::make_shared<Mesh>();
    Random heights{uint32_t(copies)};
    for (int copy = 0; copy < copies; ++copy) {
        const size_t first = made->vertices.size();
        // With extent.y 3, uneven 0.3 and a random value of 0.5, a copy is 3 * (1 - 0.15) = 2.55
        // high.
        build(*made, shape == Shape::Floor ? 0 : extent.y * (1 - uneven * heights.value()));
        const glm::quat turn = glm::angleAxis(glm::two_pi<float>() * float(copy) / float(copies), glm::vec3(0, 1, 0));
        for (MeshVertex& vertex : std::span(made->vertices).subspan(first)) {
            // Moved out along +z before it is turned, so that the side at -z still faces the
            // middle.
            vertex.position = turn * (vertex.position + glm::vec3(0, 0, ring));
            vertex.normal = turn * vertex.normal;
        }
    }
    made->parts = {{0, int(made->indices.size())}};
    mesh = made;
    materials = {material ? material : std::make_shared<Material>("standard")};
    // The flags are only ever raised, so what else uses a texture keeps what it has set. recedes
    // comes last because it reads repeat.
    for (const auto& [name, value] : materials.front()->properties()) {
        const auto* picture = std::get_if<std::shared_ptr<Texture>>(&value);
        if (!picture || !*picture) continue;
        (*picture)->shrinks = true;
        (*picture)->repeat |= tile.x > 0 || name != "_MainTex";
        (*picture)->recedes |= shape == Shape::Floor && (*picture)->repeat;
    }
}

void Solid::build(Mesh& made, float height) const {
    std::vector<glm::vec3> outline{{-1, 0, -1}, {1, 0, -1}, {1, 0, 1}, {-1, 0, 1}};
    if (shape == Shape::Column) {
        outline.clear();
        for (int i = 0; i < std::max(sides, 3); ++i) {
            // Half a step back puts a flat side at -z instead of a corner, as on the box.
            const float angle = glm::two_pi<float>() * (float(i) - 0.5f) / float(std::max(sides, 3));
            outline.emplace_back(std::sin(angle), 0, -std::cos(angle));
        }
    }
    for (glm::vec3& corner : outline) corner *= extent / 2.0f;
    const auto raised = [&](glm::vec3 corner) { return corner * taper + glm::vec3(0, height, 0); };

    for (size_t i = 0; i < outline.size(); ++i) {
        const glm::vec3 left = outline[i], right = outline[(i + 1) % outline.size()];
        const float width = glm::distance(left, right);
        // The shade below divides by the width.
        if (width == 0) continue;
        // 1 for a side along x, 0.65 for one along z.
        const float shade = 1 - 0.35f * std::abs(right.z - left.z) / width;
        const Color shaded{shade, shade, shade};
        const uint32_t low = (color * shaded).bytes(), high = (top * shaded).bytes();
        // A side 1.2 wide and 3 high with a tile of 0.6 shows the picture 2 times across and 5
        // times up: v runs from 1 at the bottom to -4.
        const glm::vec2 times = tile.x > 0 ? glm::vec2(width, height) / tile : glm::vec2(1);
        const MeshVertex corners[] = {{.position = left, .uv = {0, 1}, .color = low},
                                      {.position = raised(left), .uv = {0, 1 - times.y}, .color = high},
                                      {.position = raised(right), .uv = {times.x, 1 - times.y}, .color = high},
                                      {.position = right, .uv = {times.x, 1}, .color = low}};
        addFace(made, corners);
    }
    std::vector<MeshVertex> lid;
    const glm::vec2 picture = tile.x > 0 ? tile : glm::max(glm::vec2(extent.x, extent.z), 1e-6f);
    // Backwards, so that the lid's normal points up. The uv ignores the taper, so a narrower top
    // shows the same picture, shrunk.
    for (auto corner = outline.rbegin(); corner != outline.rend(); ++corner)
        lid.push_back({.position = raised(*corner),
                       .uv = glm::vec2(corner->x, -corner->z) / picture + 0.5f,
                       .color = (shape == Shape::Floor ? color : top).bytes()});
    addFace(made, lid);
}

}  // namespace engine
