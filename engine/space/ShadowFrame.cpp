/*
 * Fits a sun's shadow map around what casts shadows and what the camera sees. A mesh is first
 * reduced to one ball for each bone, which is cheap to place for a pose; the placed balls are then
 * the casters for the fit. The matrix to the map uses what the last fit left behind, so the fit
 * comes first.
 */
#include "engine/space/ShadowFrame.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/space/Camera.h"
#include "engine/space/Mesh.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

// Starts inside out, so that the first place added sets both corners.
struct Box {
    glm::vec3 low{INFINITY}, high{-INFINITY};
    void add(glm::vec3 place, float radius = 0) {
        low = glm::min(low, place - radius);
        high = glm::max(high, place + radius);
    }
};

// The corners of what a camera sees up to a distance along its axis.
std::array<glm::vec3, 8> cornersOf(const Camera& camera, float far) {
    std::array<glm::vec3, 8> corners;
    const glm::vec2 size = camera.pixelSize();
    const glm::vec2 origin = size / camera.viewport.size() * camera.viewport.min;
    for (int i = 0; i < 8; ++i)
        corners[size_t(i)] = camera.toWorld({origin + size * glm::vec2(i & 1, i >> 1 & 1), i < 4 ? camera.near : far});
    return corners;
}

}  // namespace

MeshBalls::MeshBalls(const Mesh& mesh) {
    std::map<int, Box> boxes;
    const auto add = [&](int bone, const MeshVertex& vertex) { boxes[bone].add(vertex.position); };
    for (const MeshVertex& vertex : mesh.vertices) {
        // Vertices without weights go under -1, which is later placed by the world matrix.
        if (vertex.weights == glm::u8vec4(0)) add(-1, vertex);
        for (int i = 0; i < 4; ++i)
            if (vertex.weights[i] > 0) add(vertex.bones[i], vertex);
    }
    for (const auto& [bone, box] : boxes)
        parts_.push_back({bone, {(box.low + box.high) / 2.0f, glm::distance(box.low, box.high) / 2}});
}

void MeshBalls::place(const glm::mat4& world, std::span<const glm::mat4> bones, std::vector<Ball>& balls) const {
    for (const auto& [bone, ball] : parts_) {
        const glm::mat4& own = bone >= 0 && size_t(bone) < bones.size() ? bones[size_t(bone)] : world;
        // The longest axis counts, so that the ball still covers its vertices when the scale is
        // uneven.
        const float scale = std::max({glm::length(own[0]), glm::length(own[1]), glm::length(own[2])});
        balls.push_back({glm::vec3(own * glm::vec4(ball.middle, 1)), ball.radius * scale});
    }
}

void ShadowFrame::fit(const glm::quat& sun, std::span<const Ball> casters, const Camera& camera, int pixels) {
    view_ = glm::mat4_cast(glm::inverse(sun));
    const glm::mat4 toCamera = camera.view();
    Box casting, seen;
    float farthest = camera.near;
    for (const Ball& ball : casters) {
        casting.add(glm::vec3(view_ * glm::vec4(ball.middle, 1)), ball.radius);
        farthest = std::max(farthest, (toCamera * glm::vec4(ball.middle, 1)).z + ball.radius);
    }
    // Without casters the box would stay infinite and spoil the projection.
    if (casters.empty()) casting = {glm::vec3(0), glm::vec3(1)};
    constexpr float beyond = 1.5f;  // a shadow may fall away from the camera
    for (const glm::vec3 corner : cornersOf(camera, std::min(farthest * beyond, camera.far)))
        seen.add(glm::vec3(view_ * glm::vec4(corner, 1)));
    // Only width and height are cut to the view. Depth stays that of all casters, as one outside
    // the picture can throw its shadow into it.
    const glm::vec2 low = glm::max(glm::vec2(casting.low), glm::vec2(seen.low));
    const glm::vec2 size = glm::max(glm::min(glm::vec2(casting.high), glm::vec2(seen.high)) - low, 0.01f);

    constexpr int border = 4;  // stays empty, so that nothing beyond the map is in shadow
    constexpr float slack = 1.6f;
    const float least = std::max(size.x, size.y) / float(pixels - 2 * border);
    // The old pixel size is kept while it fits, so that shadow edges do not crawl with each small
    // change. A least size of 0.01 gives about 0.0126, which holds until the least passes that or
    // drops below about 0.0079.
    if (pixelSize_ < least || pixelSize_ > least * slack) pixelSize_ = least * std::sqrt(slack);
    const float width = pixelSize_ * float(pixels);
    const glm::vec2 middle = low + size / 2.0f;
    // Moves the map by whole pixels only, so its grid stays fixed to the world as the camera
    // moves.
    const glm::vec2 corner = glm::floor((middle - width / 2) / pixelSize_) * pixelSize_;
    projection_ =
        glm::orthoLH_NO(corner.x, corner.x + width, corner.y, corner.y + width, casting.low.z, casting.high.z);
}

glm::mat4 ShadowFrame::toMap() const {
    // Brings -1 to 1 into 0 to 1, and depth nearer to the sun by one pixel's width, so that lit
    // surfaces do not shade themselves.
    const glm::vec3 middle(0.5f, 0.5f, 0.5f - 0.5f * pixelSize_ * std::abs(projection_[2][2]));
    return glm::scale(glm::translate(glm::mat4(1), middle), glm::vec3(0.5f)) * projection_ * view_;
}

}  // namespace engine
