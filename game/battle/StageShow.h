#pragma once

#include <string_view>

#include "engine/world/Node.h"
#include "game/battle/flow/Show.h"

namespace Ashgrove::Scenes::Battle {

class Scene;

// What there is to see and hear of a battle without its devils and its HUD: the stage, the music, and the summoners who
// speak. As nobody can give commands here, it also says whom a skill is for that fires by itself.
class StageShow : public Show {
public:
    StageShow(GameManager& battle, const Scene& scene, const engine::Node& stage, engine::Node& control);
    ~StageShow() override;

    Routine loads() override;
    Routine battleStarts() override;
    Routine waveLoads() override;
    void targetWanted(bool isEnemy, bool isDead) override;
    Routine victory(const std::vector<ModelDevil*>& bosses) override;
    Routine defeat() override;

    ModelDevil* takeTarget() { return std::exchange(target_, nullptr); }

private:
    void place(const engine::Node& stage);
    void playMusic();
    Routine comeToFront();
    int say(std::string_view moment);

    GameManager& battle_;
    const Scene& scene_;
    engine::Ref<engine::Node> view_;  // stands where the battle does
    ModelDevil* target_ = nullptr;
};

}  // namespace Ashgrove::Scenes::Battle
