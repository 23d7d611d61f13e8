#include "game/battle/camera/WaitCamera.h"

#include <algorithm>
#include <cmath>

#include "engine/base/angles.h"

namespace Ashgrove::Scenes::Battle {
namespace {

constexpr float HEIGHT_SCALE = 1.4f, HEIGHT_OFFSET = 0.1f;
constexpr float OFFSET_Z = -0.75f, OFFSET_SCALE_Z = 0.4f, OFFSET_FOV = 37, EDGE_POS = 0.75f;
constexpr float feet = 0.02f;      // that much of the enemies a tall one's head may hide
constexpr float headroom = 1.55f;  // keeps a tall one's head and gauge below the HUD's upper part
constexpr float neck = 0.3f;       // of the radius above the middle: from there on the unit is seen over the commands

glm::vec2 onGround(glm::vec3 point) { return {point.x, point.z}; }

// Behind the unit, to the side, and so far above its head that the enemies are seen over it.
glm::vec3 behind(const WaitCamera::Unit& unit, const CameraPose& pose, glm::vec3 target, float aspect, float far) {
    const glm::vec3 away = glm::normalize(unit.place - target);
    glm::vec3 eye =
        unit.place - away * far * (OFFSET_Z + OFFSET_Z * OFFSET_SCALE_Z * (1 - pose.fieldOfView / OFFSET_FOV));
    const float aside = (eye.z - unit.place.z) * aspect * std::tan(glm::radians(pose.fieldOfView) / 2) * EDGE_POS;
    const float top = unit.middle + unit.radius;
    const float overHead = glm::distance(onGround(eye), onGround(unit.place)) /
                           std::max(glm::distance(onGround(unit.place), onGround(target)), 0.01f);
    eye.y = std::max(
        {pose.position.y, unit.middle + unit.radius * HEIGHT_SCALE + HEIGHT_OFFSET, top + (top - feet) * overHead});
    return eye + glm::vec3(-away.z, away.y, away.x) * aside;
}

// How much it has to see for this angle to lie between the screen's top and what covers its bottom.
float viewOver(float angle, float coveredBottom) {
    const float below = 1 - 2 * coveredBottom, slope = std::tan(angle), sum = 1 + below;
    if (slope <= 0) return 0;
    return 2 * std::atan((std::sqrt(sum * sum + 4 * below * slope * slope) - sum) / (2 * below * slope));
}

}  // namespace

void WaitCamera::space(bool isBossWave) {
    const std::vector<Unit> laid = enemies;
    const auto x = [this](size_t slot) -> float& { return enemies[slot].place.x; };
    // The first of the pair makes this share of the way.
    const auto spacePair = [&](size_t a, size_t b, float share) {
        const auto [small, large] = std::minmax(enemies[a].radius, enemies[b].radius);
        const float gap = std::abs(x(a) - x(b)) - (large + small * enemyDevilPosDiff);
        x(a) -= gap * share;
        x(b) += gap * (1 - share);
    };
    // Nobody is pulled inward. Gives how far it has gone back.
    const auto keepOut = [&](size_t slot, float side) {
        const float back = (laid[slot].place.x - x(slot)) * side > 0 ? laid[slot].place.x - x(slot) : 0;
        x(slot) += back;
        return back;
    };
    if (enemies.size() == 2) {
        spacePair(0, 1, 0.5f);
        keepOut(1, -1);
        keepOut(0, 1);
    } else if (enemies.size() == 3) {
        const size_t middle = isBossWave ? 0 : 1, left = 1 - middle;
        spacePair(left, middle, 1);
        spacePair(middle, 2, 0);
        keepOut(2, -1);
        keepOut(left, 1);
    } else if (enemies.size() == 4) {
        spacePair(1, 2, 0.5f);
        spacePair(0, 1, 1);
        spacePair(2, 3, 0);
        x(2) += keepOut(3, -1) / 2;
        x(1) += keepOut(0, 1) / 2;
        const float uneven = (std::abs(x(0)) - std::abs(x(3))) / 2;
        x(uneven > 0 ? 3 : 0) -= uneven;
    }
}

float WaitCamera::widthFrom(glm::vec3 eye, float aspect) const {
    const auto [right, left] = std::ranges::minmax(enemies, {}, [](const Unit& unit) { return unit.place.x; });
    const auto toward = [&](const Unit& unit, float beside) {
        return glm::normalize(onGround(unit.place - eye) + glm::vec2(beside, 0));
    };
    const float cosine = glm::dot(toward(left, left.radius + cameraFovL), toward(right, -right.radius - cameraFovR));
    return glm::degrees(2 * std::atan(std::tan(std::acos(std::min(cosine, 1.0f)) / 2) / aspect));
}

CameraPose WaitCamera::fit(const CameraPose& pose, glm::vec3 target, const Unit& active, float aspect,
                           const Covered& covered) const {
    if (enemies.empty()) return pose;
    const auto topOf = [](const Unit& unit) { return unit.middle + unit.radius; };
    const Unit tallest = std::ranges::max(enemies, {}, topOf);
    glm::vec3 center{0};
    float bottom = INFINITY;
    for (const Unit& enemy : enemies) {
        center += enemy.place / float(enemies.size());
        bottom = std::min(bottom, enemy.middle - enemy.radius);
    }
    const float upperEdge = std::max((bottom + topOf(tallest)) / 2 + cameraLookEnemyY, topOf(tallest) * headroom);

    // Where it stands and how wide it sees depend on each other, and agree after a few rounds.
    CameraPose fitted = pose;
    float pitch = 0, far = 1;
    for (int round = 0; round < 6; ++round) {
        const glm::vec3 eye = behind(active, {pose.position, {}, fitted.fieldOfView}, target, aspect, far);
        const float top = std::atan2(eye.y - upperEdge, glm::length(onGround(center - eye)));
        const float head =
            std::atan2(eye.y - active.middle - active.radius * neck, glm::length(onGround(active.place - eye)));
        // Rather than to see much wider, it steps back from those before whom the unit would sink behind the commands.
        const float over = viewOver(head - top, covered.bottom), usual = glm::radians(pose.fieldOfView);
        far *= std::max(std::tan(over / 2) / std::tan(usual / 2), 1.0f);
        float view = std::max({usual, glm::radians(widthFrom(eye, aspect)), over});
        pitch = top + view / 2 * (1 - covered.top);
        const float distance = glm::length(onGround(tallest.place - eye));
        const float lacking = topOf(tallest) + cameraFovTopTl - (eye.y - distance * std::tan(pitch - view / 2));
        if (lacking > 0) view += std::atan2(lacking, distance);
        fitted = {eye, {}, glm::degrees(view)};
    }
    const glm::vec3 way = target - fitted.position;
    fitted.rotation = engine::fromDegrees({glm::degrees(pitch), glm::degrees(std::atan2(way.x, way.z)), 0});
    return fitted;
}

}  // namespace Ashgrove::Scenes::Battle
