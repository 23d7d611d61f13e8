/*
 * Blends the fog between the environment's own look and a dark one, a step in each update until
 * the share reaches 1.
 */
#include "game/scenes/Dungeon/stage/FogSetting.h"

#include "engine/world/World.h"

namespace Ashgrove::Game::DungeonStage {

void FogSetting::created() {
    environment_ = node().getOrAdd<engine::Environment>();
    // The environment's own fog is read here, before a blend overwrites it. The order must match
    // Type, which is the index.
    settings_ = {{{environment_->fog, environment_->fogStart, environment_->fogEnd}, {darkColor, darkStart, darkEnd}}};
}

void FogSetting::Set(Type type, float time) {
    from_ = std::exchange(to_, type);
    rate_ = 0;
    time_ = time;
}

void FogSetting::update() {
    if (rate_ >= 1) return;
    rate_ = std::min(1.0f, rate_ + engine::frameTime().delta / time_);
    const Setting &from = settings_[size_t(from_)], &to = settings_[size_t(to_)];
    environment_->fog = from.color + (to.color - from.color) * rate_;
    environment_->fogStart = glm::mix(from.startDistance, to.startDistance, rate_);
    environment_->fogEnd = glm::mix(from.endDistance, to.endDistance, rate_);
}

}  // namespace Ashgrove::Game::DungeonStage
