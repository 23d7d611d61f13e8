#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"
#include "game/features/devil/DevilAttributes.h"

namespace Ashgrove::Scenes::Battle {

class ModelDevil;

// A unit's body on the stage. It is seen while its place is active, unless it has fallen: then its model isn't.
struct UnitGeometry {
    const ModelDevil* unit = nullptr;  // none for a dummy
    engine::Ref<engine::Node> place, model, shadow;
    engine::Ref<engine::Node> ground, head, chest, viewPoint;
    engine::Ref<engine::Animator> animator;
    engine::Ref<Game::DevilAttributes> attributes;
    std::vector<engine::Ref<engine::MeshRenderer>> renderers;
    float scale = 1, radius = 0;  // at its full size
    glm::vec3 home{0};            // an enemy's place in its formation
    bool isGaugeShown = false;
    bool isFramed = false;  // shots of its whole side make room for it

    bool isAlive() const { return model->isActiveSelf(); }
    bool isBoss() const;
    float top() const { return model->position().y + 2 * radius; }
    // From this many seconds into the motion.
    void playAnimation(std::string_view trigger, float offset = 0) const {
        animator->trigger(trigger);
        if (offset <= 0) return;
        animator->advance(0);
        animator->advance(offset);
    }
};

}  // namespace Ashgrove::Scenes::Battle
