/*
 * Swings the two leaves of a door as mirror images of one shared angle, which a single routine at
 * a time brings to its target.
 */
#include "game/scenes/Dungeon/stage/Door.h"

#include "engine/base/angles.h"

namespace Ashgrove::Game::DungeonStage {

void Door::CloseImmidiate() {
    swinging_.stop();
    setAngle(0);
}

void Door::swing(float target, float rate) {
    swinging_.stop();
    if (isLive()) swinging_ = run(swinging(target, rate));
}

Routine Door::swinging(float target, float rate) {
    // At a rate of 0.25, opening from 0 to 120 gives 30, then 52.5; a rate of 1 arrives in one
    // frame.
    while (std::abs(target - angle_) > 0.1f) {
        co_await engine::nextFrame;
        setAngle(glm::mix(angle_, target, rate));
    }
}

void Door::setAngle(float degrees) {
    angle_ = degrees;
    door_l->setLocalRotation(engine::fromDegrees({0, degrees, 0}));
    door_r->setLocalRotation(engine::fromDegrees({0, -degrees, 0}));
}

}  // namespace Ashgrove::Game::DungeonStage
