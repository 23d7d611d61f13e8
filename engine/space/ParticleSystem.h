#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/assets/Gradient.h"
#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/space/Mesh.h"
#include "engine/space/Renderable.h"

namespace engine {

class Material;
class Texture;

struct Particle {
    glm::vec3 position{0}, velocity{0};  // in the system's space
    glm::vec3 rotation{0};               // in degrees
    float size = 1;
    Color color;

    float life = 1;       // seconds left
    float startLife = 1;  // seconds from birth to death
    float startSize = 1;
    Color startColor;
    uint32_t seed = 0;  // the particle's own number
    float age() const { return 1 - life / startLife; }
};

// Sparks, smoke, petals: many small pictures that are born at its node, fly, and die. Where something has two numbers,
// each particle gets one between them.
//
// It moves them after all updates. Others may change them in their late updates and before the next.
class ParticleSystem : public Renderable {
public:
    // With all those below the node. Those that play already go on as they are.
    void play();
    void stop();  // those that live are left to die
    void clear();
    // Shows how it is this many seconds after its start, always the same, and stays there until it is played.
    void simulate(float seconds);

    bool isEmitting() const { return state_ == State::Emitting; }
    bool isPlaying() const { return isEmitting() || !particles_.empty(); }
    float time() const { return time_ < 0 ? 0 : time_; }  // seconds since the start of the round, at most the duration
    std::vector<Particle>& particles() { return particles_; }

    // When
    bool playsAtOnce = true;  // whenever the node becomes active
    bool loops = true;
    float duration = 5, delay = 0;  // seconds
    float rate = 10;                // particles born in a second
    struct Burst {
        float time;  // in the round
        int count;
    };
    std::vector<Burst> bursts;
    int maxCount = 1000;

    // Where they are born, and where they start to: outward, or forward where there is no outward.
    enum class Shape { Point, Sphere, Cone, Circle, Box } shape = Shape::Cone;
    friend constexpr std::string_view valueNames(Shape) { return "point, sphere, cone, circle, box"; }
    float radius = 0.5f;
    float angle = 25;    // between a cone's axis and its edge, in degrees
    glm::vec3 box{1};    // its size
    bool inside = true;  // of the shape, and not only on its edge

    // How they start
    glm::vec2 startLife{1}, startSpeed{1}, startSize{0.2f}, startRotation{0};
    Gradient startColor;  // one of its colours

    // What becomes of them, from birth (0) to death (1)
    Curve sizeOverLife{{{0, 1}}}, speedOverLife{{{0, 1}}};
    Gradient colorOverLife;
    glm::vec2 spin{0};  // degrees a second
    float gravity = 0;  // 1 is the earth's
    float drag = 0;     // the share of the speed that goes in a second

    // Whether they go with the node when it moves, stay in the world, or go with another node.
    enum class Space { Local, World, Custom } space = Space::Local;
    friend constexpr std::string_view valueNames(Space) { return "local, world, custom"; }
    Ref<Node> customSpace;
    glm::mat4 spaceMatrix() const;  // from there to the world

    // Looks
    enum class Facing { Camera, Flight, Ground, Own } facing = Facing::Camera;
    friend constexpr std::string_view valueNames(Facing) { return "camera, flight, ground, own"; }
    float lengthScale = 1;               // of those that face where they fly
    std::shared_ptr<Material> material;  // its own if none is set, of the two below
    std::shared_ptr<Texture> texture;
    bool glows = false;  // adds light to what is behind

    void paint(Painter& painter) override;

protected:
    void created() override;
    void enabled() override;
    void disabled() override;
    void lateUpdate() override;

private:
    enum class State { Stopped, Emitting, Held };

    std::vector<Ref<ParticleSystem>> family() const { return node().below<ParticleSystem>(); }
    void restart(uint32_t seed);
    void advance(float seconds);
    void move(float seconds);
    void emit(float from, float to, float rest);
    void bear(float age);
    void grow(Particle& particle) const;

    State state_ = State::Stopped;
    float time_ = 0;  // in the round; below 0 in the delay
    float owed_ = 0;  // of the next particle
    Random random_{0};
    std::vector<Particle> particles_;
    Mesh mesh_;
};

// "0 30, 0.5 10": when, and how many.
bool readValue(std::string_view text, std::vector<ParticleSystem::Burst>& value);

}  // namespace engine
