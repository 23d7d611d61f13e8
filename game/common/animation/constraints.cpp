/*
 * Each lateUpdate() sets the node's position or rotation from its target's, and does nothing
 * without a target.
 */
#include "game/common/animation/constraints.h"

#include "engine/base/angles.h"

namespace Ashgrove::Common::Animation {
namespace {

// For each axis that is set the first one's value, else the second one's.
glm::vec3 pick(glm::vec3 set, glm::vec3 otherwise, const auto& constraint) {
    // With a bool vector mix takes its second argument where the bool is true, so the order of the
    // two matters.
    return glm::mix(otherwise, set, glm::bvec3(constraint.axisX, constraint.axisY, constraint.axisZ));
}

}  // namespace

void AimConstraint::lateUpdate() {
    if (!target) return;
    const glm::vec3 way = target->position() - node().position();
    // At the very place of the target there is no direction to look in, so the rotation stays.
    if (glm::length(way) > 0) node().setRotation(glm::quatLookAtLH(glm::normalize(way), offset));
}

void OrientConstraint::lateUpdate() {
    if (!target) return;
    const glm::vec3 own = engine::toDegrees(node().rotation()), its = engine::toDegrees(target->rotation());
    // Goes through angles so that each axis can be picked alone: with only axisY set, its (10, 20,
    // 30), an offset of (0, 5, 0) and own (1, 2, 3) make (1, 25, 3).
    node().setRotation(engine::fromDegrees(pick(its + offsetRotation, own, *this)));
}

void PointConstraint::lateUpdate() {
    if (target) node().setPosition(pick(target->position() + offsetPosition, node().position(), *this));
}

void SetTransform::lateUpdate() {
    if (!target || !setActive) return;
    node().setPosition(target->position());
    node().setRotation(target->rotation());
}

}  // namespace Ashgrove::Common::Animation
