#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/base/Ref.h"

namespace engine {
class Camera;
class Node;
}  // namespace engine

namespace Ashgrove::Scenes::Battle {

class ModelDevil;

// Where the devils are on the screen, for whatever the HUD lays over them. The answers change with every frame.
class Stage {
public:
    // All nodes are none for a unit that isn't on the stage: of another wave or party, or a friend's that assists.
    struct Figure {
        engine::Ref<engine::Node> place;  // in the formation; the model leaves it when it attacks
        engine::Ref<engine::Node> model, ground, head, chest;
        glm::vec3 aim{0};  // its middle, in the world
        float top = 0;     // the height of its highest point in the world
        float radius = 0;
        bool isShown = false;
        bool isGaugeShown = false;  // an enemy's gauge, its marker and its analysis belong in this shot
    };

    virtual engine::Ref<engine::Camera> camera() const = 0;
    virtual Figure figure(const ModelDevil& unit) const = 0;
    // The living enemy near a point of the screen, in pixels.
    virtual ModelDevil* enemyNear(glm::vec2 position) const = 0;

protected:
    ~Stage() = default;
};

}  // namespace Ashgrove::Scenes::Battle
