#pragma once

#include "engine/base/Curve.h"
#include "engine/base/fields.h"
#include "engine/space/ParticleSystem.h"
#include "engine/world/Node.h"

// Small parts that reshape what the particle system beside them does:
//
//     <particles shape="circle" rate="40"><Tornado velocityScale="120"/></particles>
namespace ZORNFW::Art::Particle {

using engine::Curve;
using engine::Node;
using engine::Ref;

class Behaviour : public engine::Component {
protected:
    // Each frame, after the system has moved them.
    virtual void change(std::vector<engine::Particle>& particles) = 0;
    // A place in the world, as the particles know it.
    glm::vec3 toSpace(glm::vec3 world) const;

    Ref<engine::ParticleSystem> m_System;

    void created() override { m_System = node().get<engine::ParticleSystem>(); }
    void lateUpdate() override;
    // The system plays no more rounds; some leave what still flies alone then.
    bool isOver() const { return m_System->time() == m_System->duration; }
};

// Has each particle face where it flies, and turn around that line.
class AimToVelocity : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    float twistRotateAngle = 0;  // degrees a second
    FIELDS(twistRotateAngle)
};

// Keeps particles within a sphere around the node, and above a ground if there is one.
class BounceInSphere : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    float bounceRadius = 1;
    bool bounceOnGround = false;
    float groundLevel = 0;  // from the node
    FIELDS(bounceRadius, bounceOnGround, groundLevel)
};

// Pulls particles towards a target, or else to the middle of the world, no faster than the limit. The curves run over
// the system's time.
class MagnetToTarget : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    Ref<Node> target;
    Curve magnetPowerCurve{{{0, 1}}}, maxSpeedCurve{{{0, 1}}};
    float magnetPowerScale = 6, maxSpeedScale = 1;
    FIELDS(target, magnetPowerCurve, maxSpeedCurve, magnetPowerScale, maxSpeedScale)
};

// Pins each particle to a point of a grid in the node's space.
class PlaceToGrid : public Behaviour {
public:
    static int CalcCellCount(float range, float step);
    // How far a line is shifted against the first: by a share of the step for each line, and never by a whole step.
    static glm::vec3 CalcOffset(glm::vec3 step, glm::vec3 offset, int line);

protected:
    void enabled() override;
    void change(std::vector<engine::Particle>& particles) override;

private:
    glm::vec3 min{-1, -1, 0}, max{1, 1, 0}, step{0.1f, 0.1f, 0};
    glm::vec3 stepOffsetX{0}, stepOffsetY{0.5f, 0, 0}, stepOffsetZ{0};
    bool random = true;
    FIELDS(min, max, step, stepOffsetX, stepOffsetY, stepOffsetZ, random)

    std::vector<glm::vec3> m_PosList;
};

// Lays particles along a line that winds around a sphere from pole to pole.
class PlaceToSphere : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    float radius = 1;
    float minimumRadiusOffset = 0.02f;                            // kept free at each pole, as a share of the way
    Curve particleDensity{{{0, 1, 0, -1.5f}, {1, 0, -1.5f, 0}}};  // where on the way each one of them lies
    float thetaScale = 28;                                        // how often the line winds
    FIELDS(radius, minimumRadiusOffset, particleDensity, thetaScale)
};

// Whirls particles around a centre, the node itself if there is no other. The curve runs over a particle's life.
class Tornado : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    Ref<Node> tornadoCenter;
    glm::vec3 rotateVector{0, 1, 0};
    Curve velocity{{{0, 1}}};
    float velocityScale = 60;  // degrees a second
    FIELDS(tornadoCenter, rotateVector, velocity, velocityScale)
};

// Has other things fly in place of the particles: the first one takes the first, and those without one are hidden.
class TransferTransformToOtherObject : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    std::vector<Ref<Node>> transforms;
    bool transferPosition = true, transferRotation = false, transferScale = false, transferColor = false;
    FIELDS(transforms, transferPosition, transferRotation, transferScale, transferColor)
};

// Draws particles to a target, the node itself if there is no other. The curve runs over a particle's life.
class TweenToTarget : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    Ref<Node> target;
    Curve lerpCurve{{{0, 1}}};
    float accelScale = 0;
    FIELDS(target, lerpCurve, accelScale)
};

// Has particles jump to the side at random, and to the other side the next time.
class WarpToSide : public Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    glm::vec3 warpVector{1, 0, 0};  // seen along the way that it flies
    float warpDistance = 1;
    float twistAngleMin = 0, twistAngleMax = 360;  // around that way, in degrees
    float frequency = 0.5f;                        // from always (0) to never (1)
    FIELDS(warpVector, warpDistance, twistAngleMin, twistAngleMax, frequency)

    std::vector<bool> nextWarpDirection;
};

}  // namespace ZORNFW::Art::Particle
