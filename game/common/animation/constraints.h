#pragma once

#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"

// What makes a node follow another one, after everything else has moved.
namespace Ashgrove::Common::Animation {

// Looks at it.
class AimConstraint : public engine::Component {
public:
    engine::Ref<engine::Node> target;
    glm::vec3 offset{0, 1, 0};  // which way is up
    FIELDS(target, offset)

protected:
    void lateUpdate() override;
};

// Turns like it, about the axes that are set.
class OrientConstraint : public engine::Component {
public:
    engine::Ref<engine::Node> target;
    bool axisX = true, axisY = true, axisZ = true;
    glm::vec3 offsetRotation{0};  // degrees
    FIELDS(target, axisX, axisY, axisZ, offsetRotation)

protected:
    void lateUpdate() override;
};

// Is where it is, along the axes that are set.
class PointConstraint : public engine::Component {
public:
    engine::Ref<engine::Node> target;
    bool axisX = true, axisY = true, axisZ = true;
    glm::vec3 offsetPosition{0};
    FIELDS(target, axisX, axisY, axisZ, offsetPosition)

protected:
    void lateUpdate() override;
};

// Both is where it is and turns like it.
class SetTransform : public engine::Component {
public:
    engine::Ref<engine::Node> target;
    bool setActive = true;
    FIELDS(target, setActive)

protected:
    void lateUpdate() override;
};

}  // namespace Ashgrove::Common::Animation
