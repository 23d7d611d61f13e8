/*
 * Runs and draws a system of particles. Playing, stopping, clearing and simulating act on the
 * whole family below the node, while each system keeps its own clock, random numbers and
 * particles. A step first moves those that live and then bears new ones, already aged by the part
 * of the step since their birth, so that nobody moves twice. Painting turns the particles into one
 * mesh of squares, built anew each time.
 */
#include "engine/space/ParticleSystem.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/assets/values.h"
#include "engine/base/angles.h"
#include "engine/space/Material.h"
#include "engine/space/Painter.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

// The longest step in a simulation: 0.05 seconds go as 1/30 and then 1/60. A frame is taken in one
// step, however long it is.
constexpr float step = 1 / 30.0f;

// What becomes of a particle must not depend on the others, so its own number decides.
float share(uint32_t seed) { return float(seed * 2654435769u >> 8) * 0x1p-24f; }

}  // namespace

// Playing

void ParticleSystem::play() {
    for (const auto& one : family()) {
        // Only a stopped system gets a new seed and clock. One that is held goes on from the time
        // at which the simulation left it.
        if (one->state_ == State::Stopped) one->restart(random().range(1, 1 << 30));
        one->state_ = State::Emitting;
    }
}

void ParticleSystem::stop() {
    for (const auto& one : family()) one->state_ = State::Stopped;
}

void ParticleSystem::clear() {
    for (const auto& one : family()) one->particles_.clear();
}

void ParticleSystem::simulate(float seconds) {
    for (const auto& one : family()) {
        // The fixed seed and the cleared list make the result independent of what ran before. The
        // state must be Emitting for the steps, or nothing would be born, and Held afterwards, or
        // the next late update would move it on.
        one->restart(1);
        one->particles_.clear();
        one->state_ = State::Emitting;
        for (float left = seconds; left > 0; left -= step) one->advance(std::min(left, step));
        one->state_ = State::Held;
    }
}

void ParticleSystem::restart(uint32_t seed) {
    random_.seed(seed);
    // Below 0 the clock counts the delay. A new round starts at 0, so only the first one waits.
    time_ = -delay;
    owed_ = 0;
}

void ParticleSystem::created() { particles_.reserve(size_t(std::max(maxCount, 0))); }

void ParticleSystem::enabled() {
    if (playsAtOnce) play();
}

void ParticleSystem::disabled() {
    state_ = State::Stopped;
    particles_.clear();
}

void ParticleSystem::lateUpdate() {
    // A stopped system still advances, so that its last particles fly on and die.
    if (state_ != State::Held) advance(frameTime().delta);
}

// One step

void ParticleSystem::advance(float seconds) {
    move(seconds);
    const float length = std::max(duration, 0.01f);
    // A step may reach past the end of a round. With a duration of 5, a time of 4.9 and a step of
    // 0.3, the first pass covers 4.9 to 5 with 0.2 left, and the second 0 to 0.2. The least length
    // of 0.01 keeps each round moving forward.
    while (state_ == State::Emitting) {
        const float from = time_;
        time_ = std::min(from + seconds, length);
        seconds -= time_ - from;
        emit(from, time_, seconds);
        if (time_ < length) break;
        if (!loops)
            state_ = State::Stopped;
        else
            time_ = 0;
    }
}

void ParticleSystem::move(float seconds) {
    const glm::mat3 toWorld(spaceMatrix());
    const bool falls = gravity != 0 && glm::determinant(toWorld) != 0;
    // Gravity points down in the world but velocities are in the system's space, so it is turned
    // back. A matrix flattened by a scale of 0 has no inverse, and then nothing falls.
    const glm::vec3 pull = falls ? glm::inverse(toWorld) * glm::vec3(0, -9.81f * gravity, 0) : glm::vec3(0);
    // As a power of the time, drag does not depend on the frame rate: 0.5 leaves half the speed
    // after one second, in however many steps.
    const float kept = std::pow(std::clamp(1 - drag, 0.0f, 1.0f), seconds);
    std::erase_if(particles_, [seconds](Particle& particle) { return (particle.life -= seconds) <= 0; });
    for (Particle& particle : particles_) {
        particle.velocity = (particle.velocity + pull * seconds) * kept;
        // The curve scales only the way, not the stored velocity, or its factor would pile up from
        // step to step.
        particle.position += particle.velocity * (speedOverLife.at(particle.age()) * seconds);
        particle.rotation.z += glm::mix(spin.x, spin.y, share(particle.seed)) * seconds;
        grow(particle);
    }
}

void ParticleSystem::grow(Particle& particle) const {
    // Always reckoned from the start values, so nothing adds up. Newborn particles pass here too,
    // as they may be drawn before their first move.
    const float age = particle.age();
    particle.size = particle.startSize * sizeOverLife.at(age);
    particle.color = particle.startColor * colorOverLife.at(age);
}

// Everybody who is due between two times of the round, when so much of the step is still left behind them.
void ParticleSystem::emit(float from, float to, float rest) {
    // The start counts and the end does not, so a burst on the border of two steps comes once. One
    // at the duration or later never comes.
    for (const Burst& burst : bursts)
        if (burst.time >= from && burst.time < to)
            for (int i = 0; i < std::min(burst.count, maxCount); ++i) bear(rest + to - burst.time);
    const float span = to - std::max(from, 0.0f);
    if (span <= 0) return;
    // Fractions are carried over: at a rate of 10 and 60 frames a second, about every sixth step
    // bears one. The limit keeps a long step from asking for endless births.
    owed_ = std::min(owed_ + rate * span, float(maxCount));
    const int due = int(owed_);
    owed_ -= float(due);
    // Spreads births evenly: two in a span of 0.2 with no rest are 0.15 and 0.05 old.
    for (int i = 0; i < due; ++i) bear(rest + span * (float(due - i) - 0.5f) / float(due));
}

void ParticleSystem::bear(float age) {
    if (int(particles_.size()) >= maxCount) return;
    const auto between = [this](glm::vec2 range) { return random_.range(range.x, range.y); };
    const float turn = random_.range(0.0f, glm::two_pi<float>());
    const glm::vec3 around(std::cos(turn), std::sin(turn), 0);
    // The roots below fill a shape evenly, as area grows with the square of the radius and volume
    // with its cube. Without them particles would crowd in the middle.
    const float out = inside ? random_.value() : 1;
    glm::vec3 place(0), direction(0, 0, 1);
    switch (shape) {
        case Shape::Point:
            break;
        case Shape::Sphere: {
            const float height = random_.range(-1.0f, 1.0f);
            direction = around * std::sqrt(1 - height * height) + glm::vec3(0, 0, height);
            place = direction * (radius * std::cbrt(out));
            break;
        }
        case Shape::Cone: {
            // Place and tilt share one number: halfway to the edge, a cone of 25 degrees sends a
            // particle out at 12.5.
            const float tilt = glm::radians(angle) * std::sqrt(out);
            place = around * (radius * std::sqrt(out));
            direction = around * std::sin(tilt) + glm::vec3(0, 0, std::cos(tilt));
            break;
        }
        case Shape::Circle:
            place = around * (radius * std::sqrt(out));
            direction = around;
            break;
        case Shape::Box:
            place = (glm::vec3(random_.value(), random_.value(), random_.value()) - 0.5f) * box;
            break;
    }

    Particle particle;
    particle.seed = uint32_t(random_.range(0, 1 << 30));
    // Above 0, because the age is divided by it.
    particle.startLife = std::max(between(startLife), 0.001f);
    particle.life = particle.startLife - age;
    if (particle.life <= 0) return;
    particle.startSize = between(startSize);
    particle.startColor = startColor.at(random_.value());
    particle.rotation.z = between(startRotation);
    particle.velocity = direction * between(startSpeed);
    if (space != Space::Local) {
        const glm::mat4 toSpace = glm::inverse(spaceMatrix()) * node().worldMatrix();
        place = glm::vec3(toSpace * glm::vec4(place, 1));
        particle.velocity = glm::mat3(toSpace) * particle.velocity;
        // Painting scales by the space's matrix, which no longer holds the node's own scale, so
        // that goes into the size here.
        particle.startSize *= glm::length(toSpace[0]);
    }
    particle.position = place + particle.velocity * age;
    grow(particle);
    particles_.push_back(particle);
}

glm::mat4 ParticleSystem::spaceMatrix() const {
    if (space == Space::Local) return node().worldMatrix();
    return space == Space::Custom && customSpace ? customSpace->worldMatrix() : glm::mat4(1);
}

// Drawing

void ParticleSystem::paint(Painter& painter) {
    if (particles_.empty()) return;
    // Made once and kept, so later changes to the texture or the glow do not reach it.
    if (!material) {
        material = std::make_shared<Material>("particle");
        material->set("_MainTex", texture);
        material->set("_Round", texture ? 0.0f : 1.0f);
        material->set("_DstBlend", glows ? 1.0f : 10.0f);
    }
    const glm::mat4 toWorld = spaceMatrix();
    const glm::vec3 origin = node().position();
    // The view's rotation transposed is its inverse, and its columns are the camera's axes in the
    // world.
    const glm::mat3 toCamera(painter.view()), toWorldAxes = glm::transpose(toCamera);
    const float scale = glm::length(toWorld[0]);

    mesh_.vertices.clear();
    for (const Particle& particle : particles_) {
        const glm::vec3 center = glm::vec3(toWorld * glm::vec4(particle.position, 1)) - origin;
        glm::vec3 right = toWorldAxes[0], up = toWorldAxes[1];
        if (facing == Facing::Ground) {
            right = {1, 0, 0};
            up = {0, 0, 1};
        }
        if (facing == Facing::Own) {
            const glm::quat turn = fromDegrees(particle.rotation);
            right = turn * glm::vec3(1, 0, 0);
            up = turn * glm::vec3(0, 1, 0);
        } else if (facing == Facing::Flight) {
            const glm::vec3 flight = glm::mat3(toWorld) * particle.velocity;
            const glm::vec3 side = glm::cross(toWorldAxes[2], flight);
            // A particle that rests or flies along the camera's axis has no side, and keeps the
            // camera's axes.
            if (glm::length(side) > 1e-6f) {
                right = glm::normalize(side);
                up = glm::normalize(flight) * lengthScale;
            }
        } else if (particle.rotation.z != 0) {
            const float turn = glm::radians(particle.rotation.z);
            const glm::vec3 straight = right;
            right = right * std::cos(turn) + up * std::sin(turn);
            up = up * std::cos(turn) - straight * std::sin(turn);
        }
        const float half = particle.size * scale / 2;
        for (const glm::vec2 corner : {glm::vec2(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
            const glm::vec2 place = (corner * 2.0f - 1.0f) * half;
            mesh_.vertices.push_back({.position = center + right * place.x + up * place.y,
                                      .uv = {corner.x, 1 - corner.y},
                                      .color = particle.color.bytes()});
        }
    }
    // Indices depend only on the number of squares, so the list only grows: 12 indices mean two
    // squares, and the next starts at vertex 8. The part below limits drawing to the living.
    for (uint32_t i = uint32_t(mesh_.indices.size()) / 6 * 4; i < mesh_.vertices.size(); i += 4)
        for (const uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) mesh_.indices.push_back(i + corner);
    mesh_.parts = {{0, int(particles_.size()) * 6}};
    ++mesh_.version;
    painter.mesh(mesh_, std::span(&material, 1), glm::translate(glm::mat4(1), origin), {});
}

bool readValue(std::string_view text, std::vector<ParticleSystem::Burst>& value) {
    value.clear();
    for (const std::string_view part : split(text, ',')) {
        const auto numbers = parseNumbers(part, ' ');
        if (!numbers || numbers->size() != 2) return false;
        value.push_back({numbers->front(), int(numbers->back())});
    }
    return true;
}

}  // namespace engine
