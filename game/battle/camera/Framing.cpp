/*
 * Measures how wide a camera has to see to take in a set of balls, and where the middle of such a
 * set lies for it. Both answers start from points brought into the camera's own space by
 * toLocal(), where z is depth and x is sideways. Nothing is stored: bodies and camera pose come in
 * with each question.
 */
#include "game/battle/camera/Framing.h"

#include <algorithm>
#include <cmath>

#include "game/battle/Const.h"

namespace Ashgrove::Scenes::Battle {

namespace {

constexpr float nothingToAimAt = 50;  // degrees

glm::vec3 toLocal(const Framing::Pose& camera, glm::vec3 point) {
    return glm::inverse(camera.rotation) * (point - camera.position);
}

glm::vec3 direction(const Framing::Pose& camera, glm::vec3 point) {
    const glm::vec3 way = toLocal(camera, point);
    const float length = glm::length(way);
    return length > 0 ? way / length : glm::vec3(0);
}

// From the middle of the picture to its upper edge, in radians, so that the body fits in beside it.
float halfAngle(const Framing::Pose& camera, const Framing::Body& body, float aspect) {
    // A ball at x 2 and z 10 with radius 1 reaches to x 3 at z 9. With an aspect of 2 that is 1.5
    // / 9, about 9.5 degrees, so fieldOfView() doubles it to about 19.
    const glm::vec3 seen = toLocal(camera, body.center);
    const float r = body.radius;
    float angle = 0;
    if (seen.z < r) return angle;  // the camera is in it, or before it
    for (const float x : {r, -r})
        for (const float z : {r, -r})
            angle = std::max(angle, std::abs(std::atan2(std::abs(seen.x + x) / aspect, seen.z + z)));
    return angle;
}

}  // namespace

// Lifted by its radius, so that the ball rests on the given position.
Framing::Body Framing::Body::at(glm::vec3 position, glm::vec3 eulerAngles) {
    return {position + glm::vec3(0, Const::BsRadius, 0), Const::BsRadius, eulerAngles};
}

float Framing::fieldOfView(const Pose& camera, FitTarget target, float aspect, float limit) const {
    float half = 0;
    const auto fit = [&](const auto& bodies) {
        for (const Body& body : bodies) half = std::max(half, halfAngle(camera, body, aspect));
    };
    const auto aim = [&](const Side& side) {
        if (side.target) fit(std::span(&*side.target, 1));
        return side.target.has_value();
    };
    switch (target) {
        case NONE:
            break;
        case ENEMY_ALL:
            fit(enemies.living);
            break;
        case PARTY_ALL:
            fit(party.living);
            break;
        case ENEMY_TARGET:
            // Without a target this value goes out as it is, past the limit below. BOTH_TARGETS
            // instead skips whichever target is absent.
            if (!aim(enemies)) return nothingToAimAt;
            break;
        case PARTY_TARGET:
            if (!aim(party)) return nothingToAimAt;
            break;
        case BOTH_TARGETS:
            aim(enemies);
            aim(party);
            break;
    }
    return std::min(glm::degrees(half) * 2, limit);
}

// An empty side gives the origin and no angles.
Framing::Center Framing::center(std::span<const Body> side, const Pose* camera) {
    Center center;
    glm::vec3 low{0}, high{0};
    for (const Body& body : side) {
        const glm::vec3 from = body.center - body.radius, to = body.center + body.radius;
        // The first body sets the box outright; otherwise the origin would count as part of it.
        const bool isFirst = &body == &side.front();
        low = isFirst ? from : glm::min(low, from);
        high = isFirst ? to : glm::max(high, to);
        center.eulerAngles += body.eulerAngles / float(side.size());
    }
    center.position = (low + high) / 2.0f;
    if (!camera) return center;

    const glm::vec3 middle = direction(*camera, center.position);
    glm::vec3 left = direction(*camera, low), right = direction(*camera, high);
    // The corners follow the battle's axes, so a camera that looks the other way sees them
    // swapped.
    if (right.x < left.x) std::swap(left, right);
    // A difference of cosines serves as the angle in radians. Seen from the origin, corners at x
    // -2, z 4 and x 2, z 8 give 0.894 - 0.970 = -0.076, which moves the middle from x 0 to about
    // -0.45.
    const float yaw = glm::dot(middle, left) - glm::dot(middle, right);
    const glm::quat turn = glm::angleAxis(yaw, glm::vec3(0, 1, 0));
    center.position = turn * (center.position - camera->position) + camera->position;
    return center;
}

}  // namespace Ashgrove::Scenes::Battle
