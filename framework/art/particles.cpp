/*
 * Changes the particles of a system after the frame's update: lateUpdate hands the live list to
 * change, which each effect overrides. Positions and velocities are in the system's own space, so
 * points of the world pass through toSpace first. The effects write straight into the list; some
 * set a position anew each frame, others build on the last one, and TransferTransformToOtherObject
 * only reads the particles and moves nodes.
 */
#include "framework/art/particles.h"

#include <glm/gtc/constants.hpp>

#include "engine/assets/values.h"
#include "engine/base/Color.h"
#include "engine/base/angles.h"
#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/World.h"

namespace ZORNFW::Art::Particle {

using Particles = std::vector<engine::Particle>;

namespace {

// A vector of almost no length becomes zero instead of being divided by its length, and callers
// test for that zero.
glm::vec3 unit(glm::vec3 way) {
    const float length = glm::length(way);
    return length > 1e-5f ? way / length : glm::vec3(0);
}

// Forward along a way, with the head up.
glm::quat look(glm::vec3 way) { return glm::quatLookAtLH(unit(way), glm::vec3(0, 1, 0)); }

// Degrees around a way
glm::quat turn(float angle, glm::vec3 way) { return glm::angleAxis(glm::radians(angle), unit(way)); }

}  // namespace

// Without a system nothing runs, so change and toSpace can use m_System untested.
void Behaviour::lateUpdate() {
    if (m_System) change(m_System->particles());
}

glm::vec3 Behaviour::toSpace(glm::vec3 world) const {
    return glm::inverse(m_System->spaceMatrix()) * glm::vec4(world, 1);
}

// The particle is first turned to face its way and then twisted around it, as the right-hand
// rotation acts first. Particles that stand still keep their rotation.
void AimToVelocity::change(Particles& particles) {
    if (isOver()) return;
    const float angle = m_System->time() * twistRotateAngle;
    for (engine::Particle& particle : particles)
        if (unit(particle.velocity) != glm::vec3(0))
            particle.rotation = engine::toDegrees(turn(angle, particle.velocity) * look(particle.velocity));
}

// Ground and radius are measured from the node, not from the world's origin. The ground comes
// first, so a particle lifted to it is still held inside the sphere. With radius 2, a particle at
// (3, 0, 0) flying at (1, 0, 0) is put at (2, 0, 0) and flies back at (-1, 0, 0).
void BounceInSphere::change(Particles& particles) {
    const glm::vec3 center = toSpace(node().position());
    for (engine::Particle& particle : particles) {
        glm::vec3 place = particle.position - center;
        if (bounceOnGround && place.y < groundLevel) {
            place.y = groundLevel;
            particle.velocity.y *= -1;
        }
        if (glm::length(place) > bounceRadius) {
            const glm::vec3 out = glm::normalize(place);
            place = out * bounceRadius;
            particle.velocity = glm::reflect(particle.velocity, out);
        }
        particle.position = center + place;
    }
}

// Without a target the goal is the origin of the world. Both curves are read at the system's share
// of its duration, not at the particle's age. The pull is scaled by the frame time because it is
// added each frame; the limit is a speed and isn't.
void MagnetToTarget::change(Particles& particles) {
    const glm::vec3 goal = toSpace(target ? target->position() : glm::vec3(0));
    const float time = m_System->time() / m_System->duration;
    const float power = magnetPowerCurve.at(time) * magnetPowerScale * engine::frameTime().delta;
    const float limit = maxSpeedCurve.at(time) * maxSpeedScale;
    for (engine::Particle& particle : particles) {
        particle.velocity += unit(goal - particle.position) * power;
        if (glm::length(particle.velocity) > limit) particle.velocity = unit(particle.velocity) * limit;
    }
}

// Grid

int PlaceToGrid::CalcCellCount(float range, float step) {
    // A range of 10 with a step of 3 gives 3 cells. A step of nearly 0 gives 1, and there is never
    // less than 1, so the list of places can't be empty.
    return step > 0.0001f ? int(std::max(1.0f, range / step)) : 1;
}

glm::vec3 PlaceToGrid::CalcOffset(glm::vec3 step, glm::vec3 offset, int line) {
    glm::vec3 shift = step * offset * float(line);
    for (int axis = 0; axis < 3; ++axis)
        if (step[axis] > 0.0001f) shift[axis] = std::fmod(shift[axis], step[axis]);
    return shift;
}

// The places are worked out only here, so changes to the grid's fields take effect when it is
// enabled again.
void PlaceToGrid::enabled() {
    const glm::vec3 range = glm::abs(max - min);
    glm::ivec3 count;
    for (int axis = 0; axis < 3; ++axis) count[axis] = CalcCellCount(range[axis], step[axis]);
    m_PosList.clear();
    for (int x = 0; x < count.x; ++x)
        for (int y = 0; y < count.y; ++y)
            for (int z = 0; z < count.z; ++z)
                m_PosList.push_back(min + step * glm::vec3(x, y, z) + CalcOffset(step, stepOffsetX, x) +
                                    CalcOffset(step, stepOffsetY, y) + CalcOffset(step, stepOffsetZ, z));
    // Shuffles from the end; without random the count starts at 0 and the loop is skipped.
    for (size_t i = random ? m_PosList.size() : 0; i > 1; --i)
        std::swap(m_PosList[i - 1], m_PosList[size_t(engine::random().range(0, int(i)))]);
}

void PlaceToGrid::change(Particles& particles) {
    const glm::mat4 place = glm::inverse(m_System->spaceMatrix()) * node().worldMatrix();
    // The seed ties a particle to its place from frame to frame: with 10 places, seed 23 takes
    // place 3. Particles beyond the number of places share them.
    for (engine::Particle& particle : particles)
        particle.position = place * glm::vec4(m_PosList[particle.seed % m_PosList.size()], 1);
}

void PlaceToSphere::change(Particles& particles) {
    if (isOver()) return;
    for (size_t i = 0; i < particles.size(); ++i) {
        // The index over the largest count, not the present one, so a particle doesn't slide when
        // others are born after it.
        const float way = particleDensity.at(float(i) / float(m_System->maxCount));
        // The angle from the top. An offset of 0.1 lets it run from 0.1 to 0.9 of a half turn,
        // which keeps both poles free.
        const float down = (minimumRadiusOffset + way * (1 - 2 * minimumRadiusOffset)) * glm::pi<float>();
        const float around = way * thetaScale * glm::two_pi<float>();
        particles[i].position =
            glm::vec3(std::sin(down) * std::sin(around), std::cos(down), std::sin(down) * std::cos(around)) * radius;
    }
}

// Place and velocity are turned by the same rotation, so the particle's own flight bends along
// with the whirl. The speed follows the particle's age and is scaled by the frame time.
void Tornado::change(Particles& particles) {
    const glm::vec3 center = toSpace((tornadoCenter ? *tornadoCenter : node()).position());
    const glm::vec3 angles = rotateVector * velocityScale * engine::frameTime().delta;
    for (engine::Particle& particle : particles) {
        const glm::quat turn = engine::fromDegrees(angles * velocity.at(particle.age()));
        particle.position = center + turn * (particle.position - center);
        particle.velocity = turn * particle.velocity;
    }
}

// The first node follows the first particle in the list, and so on; nodes without a particle are
// switched off. Each node in the list must exist. The color is set on the material itself, so
// others that share it change too.
void TransferTransformToOtherObject::change(Particles& particles) {
    for (size_t i = 0; i < transforms.size(); ++i) {
        Node& thing = *transforms[i];
        thing.setActive(i < particles.size());
        if (i >= particles.size()) continue;
        const engine::Particle& particle = particles[i];
        if (transferPosition) thing.setPosition(m_System->spaceMatrix() * glm::vec4(particle.position, 1));
        if (transferRotation) thing.setRotation(engine::fromDegrees(particle.rotation));
        if (transferScale) thing.setLocalScale(glm::vec3(particle.size));
        if (!transferColor) continue;
        for (const auto& shown : thing.below<engine::MeshRenderer>())
            for (const auto& material : shown->materials) material->set("_Color", engine::toNumbers(particle.color));
    }
}

// The share is applied to the present position each frame, so it builds up: at a steady 0.5,
// without velocity, a distance of 8 becomes 4, 2, 1. A share of 1 lands on the goal.
void TweenToTarget::change(Particles& particles) {
    const glm::vec3 goal = toSpace((target ? *target : node()).position());
    for (engine::Particle& particle : particles) {
        const float share = std::clamp(lerpCurve.at(particle.age()), 0.0f, 1.0f);
        particle.position = glm::mix(particle.position + particle.velocity * accelScale, goal, share);
    }
}

void WarpToSide::change(Particles& particles) {
    if (isOver()) return;
    // Only ever grows, so that each index keeps its direction when the number of particles falls
    // and rises.
    nextWarpDirection.resize(std::max(nextWarpDirection.size(), particles.size()));
    for (size_t i = 0; i < particles.size(); ++i) {
        // A chance for each frame, not for each second, so a higher frame rate brings more warps.
        if (engine::random().value() <= frequency) continue;
        engine::Particle& particle = particles[i];
        const bool back = nextWarpDirection[i];
        nextWarpDirection[i] = !back;
        // Every second jump turns x and y around but keeps z, so the particle swings from side to
        // side while a forward part still carries it on.
        const glm::vec3 side = warpVector * (back ? glm::vec3(-1, -1, 1) : glm::vec3(1));
        const float twist = engine::random().range(twistAngleMin, twistAngleMax);
        const bool flies = glm::length(particle.velocity) > 0.001f;
        // A particle that hardly moves has no way to face, so its jump follows the axes of the
        // system's space.
        const glm::quat view = flies ? turn(twist, particle.velocity) * look(particle.velocity) : glm::quat(1, 0, 0, 0);
        particle.position += view * side * warpDistance;
    }
}

}  // namespace ZORNFW::Art::Particle
