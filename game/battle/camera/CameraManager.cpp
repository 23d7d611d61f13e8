/*
 * Plays a named shot by turning its current node into a camera pose at each update. sight works
 * out where the camera stands, what it looks at and how wide it sees, from the units' present
 * places; update blends two such sights while a node moves; show makes the pose and stores it.
 * Since sights are worked out anew each time, a shot follows units that move while it runs.
 */
#include "game/battle/camera/CameraManager.h"

#include <algorithm>
#include <cmath>

#include "engine/base/angles.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// Expects t from 0 to 1 and keeps both ends fixed. EASEINOUT gives 0.0625 at 0.25 and 0.9375 at
// 0.75.
float eased(CameraAnimation::LerpType type, float t) {
    const auto cube = [](float x) { return x * x * x; };
    switch (type) {
        case CameraAnimation::LerpType::EASEIN:
            return cube(t);
        case CameraAnimation::LerpType::EASEOUT:
            return cube(t - 1) + 1;
        case CameraAnimation::LerpType::EASEINOUT:
            return t < 0.5f ? cube(2 * t) / 2 : cube(2 * t - 2) / 2 + 1;
        default:
            return t;
    }
}

}  // namespace

void CameraManager::play(std::string_view name) {
    const auto found = animations.find(name);
    // An unknown name or a shot without nodes ends what was playing. The pointer leads into the
    // table, so the entry must stay there while the shot runs.
    playing_ = found == animations.end() || found->second.nodes.empty() ? nullptr : &found->second;
    playNode_ = 0;
    timeInMSec_ = 0;
    if (playing_) show(sight(playing_->nodes.front()), playing_->nodes.front());
}

void CameraManager::skip() {
    if (!playing_) return;
    // Jumps to the final pose first, so that a skipped shot leaves the camera where a full one
    // would end.
    show(sight(playing_->nodes.back()), playing_->nodes.back());
    stop();
}

void CameraManager::update(float seconds) {
    if (!playing_) return;
    const Node& node = playing_->nodes[playNode_];
    const bool isLast = playNode_ + 1 == playing_->nodes.size();
    Sight seen = sight(node);
    // The last node has nothing to move on to, and a node without time would divide by zero; both
    // just stand.
    if (node.move && node.timeInMsec > 0 && !isLast) {
        const Sight next = sight(playing_->nodes[playNode_ + 1]);
        const float t = eased(node.lerp, std::clamp(float(timeInMSec_) / float(node.timeInMsec), 0.0f, 1.0f));
        seen = {glm::mix(seen.from, next.from, t), glm::mix(seen.to, next.to, t), glm::slerp(seen.turn, next.turn, t),
                glm::mix(seen.fieldOfView, next.fieldOfView, t)};
    }
    show(seen, node);

    // The time is added after showing, so a node's first update shows its very start.
    timeInMSec_ += int(std::nearbyint(seconds * 1000));
    // A node without time lasts one update. Time beyond a node's end is dropped: 110 of 100 ms
    // starts the next node at 0, not at 10.
    if (node.timeInMsec > 0 && timeInMSec_ <= node.timeInMsec) return;
    timeInMSec_ = 0;
    isLast ? stop() : void(++playNode_);
}

void CameraManager::setParam(CameraPose pose) {
    // A field of view of zero or less means to keep the present one.
    if (pose.fieldOfView <= 0) pose.fieldOfView = pose_.fieldOfView;
    pose_ = pose;
}

glm::vec3 CameraManager::point(CameraAnimation::TargetType kind, glm::vec3 offset, const glm::vec3* eye) const {
    using enum CameraAnimation::TargetType;
    using Part = engine::Ref<engine::Node>;
    // Offsets are given in the body's own directions, so they turn along with it.
    const auto turned = [&](const Part& by) { return by ? by->rotation() * offset : offset; };
    const auto at = [&](const Part& part, const Part& by) {
        return part ? local(part->position() + turned(by)) : offset;
    };
    const auto middle = [&](const Part& one, const Part& other, const Part& by) {
        const auto place = [](const Part& part) { return part ? part->position() : glm::vec3(0); };
        return local((place(one) + place(other)) / 2.0f + turned(by));
    };
    const auto center = [&](const Framing::Side& side) {
        const glm::vec3 middle = Framing::center(side.living).position;
        // With an eye, the center is found twice: first plainly, to know which way to look, then
        // again as seen by a camera looking that way.
        if (!eye) return middle;
        const Framing::Pose camera{*eye, CameraPose::looking(*eye, middle)};
        return Framing::center(side.living, &camera).position;
    };
    switch (kind) {
        case MAP:
        case NONE:
            return offset;
        case ENEMY:
            return at(targetEnemy.place, targetEnemy.place);
        case PC:
            return at(targetPC.place, targetPC.place);
        case ENEMY_VP:
            return at(targetEnemy.viewPoint, targetEnemy.model);
        case PC_VP:
            return at(targetPC.viewPoint, targetPC.model);
        case AVERAGE_PC_VP_ENEMY_VP:
            return middle(targetPC.viewPoint, targetEnemy.viewPoint, targetPC.model);
        case AVERAGE_PC_ENEMY:
            return middle(targetPC.place, targetEnemy.place, targetPC.model);
        case AVERAGE_PC_PC_VP:
            return middle(targetPC.place, targetPC.viewPoint, targetPC.model);
        case AVERAGE_ENEMY_ENEMY_VP:
            return middle(targetEnemy.place, targetEnemy.viewPoint, targetEnemy.model);
        case ENEMY_CENTER:
            return center(framing.enemies);
        case PARTY_CENTER:
            return center(framing.party);
    }
    return local({0, 0, 0});
}

CameraManager::Sight CameraManager::sight(const Node& node) {
    const glm::vec3 from = point(node.origin, node.originOffset);
    // The origin has to be known first, because a side's center depends on where it is seen from.
    Sight seen{from, point(node.target, node.targetOffset, &from), engine::fromDegrees(node.rotation), node.fovy};
    if (node.fitTarget == Framing::NONE) return seen;
    const auto body = [this](const Target& target) -> std::optional<Framing::Body> {
        if (!target.viewPoint) return {};
        return Framing::Body{local(target.viewPoint->position()), target.radius};
    };
    // The fit below reads these bodies from framing, so they must be set before it. A unit without
    // a view point leaves its side without a target.
    framing.party.target = body(targetPC);
    framing.enemies.target = body(targetEnemy);
    const CameraPose pose = poseOf(seen, node);
    const float fitted =
        framing.fieldOfView({pose.position, pose.rotation}, Framing::FitTarget(node.fitTarget), aspect, node.fovyMax);
    // With fovy 5, fovyMin 30 and fovyMax 60, a fit of 20 gives 35, and a fit of 58 is cut from 63
    // to 60.
    seen.fieldOfView = std::min(node.fovy + std::max(fitted, node.fovyMin), node.fovyMax);
    return seen;
}

CameraPose CameraManager::poseOf(const Sight& sight, const Node& node) {
    const bool looks = node.target != CameraAnimation::TargetType::NONE;
    // The node's own rotation comes after the look, about the camera's axes. Without a target it
    // is the whole rotation.
    return {sight.from, looks ? CameraPose::looking(sight.from, sight.to) * sight.turn : sight.turn, sight.fieldOfView};
}

void CameraManager::show(const Sight& sight, const Node& node) {
    CameraPose pose = poseOf(sight, node);
    if (recalculate) pose = recalculate(pose, sight.to);
    // A position that is not a number is thrown away, and the camera keeps its last pose.
    if (!glm::any(glm::isnan(pose.position))) setParam(pose);
}

}  // namespace Ashgrove::Scenes::Battle
