#pragma once

#include <string_view>

#include "engine/world/Node.h"
#include "game/battle/flow/Show.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/view/Overlay.h"
#include "game/battle/view/SoundManager.h"
#include "game/battle/view/Stage.h"

namespace Ashgrove::Scenes::Battle {

class Scene;

// What there is to see and hear of a battle without its HUD: the stage, the devils, the camera, the music and the
// voices. As nobody can give commands here, it also says whom a skill is for that fires by itself.
//
// A show with a HUD derives from it, hands it an overlay, and puts its own moments around these.
class StageShow : public Show, public Stage {
public:
    StageShow(GameManager& battle, const Scene& scene, const engine::Node& stage, engine::Node& control);

    void setOverlay(Overlay& overlay) { overlay_ = &overlay; }
    SoundManager& sound() { return sound_; }

    engine::Ref<engine::Camera> camera() const override;
    Figure figure(const ModelDevil&) const override { return {}; }
    ModelDevil* enemyNear(glm::vec2) const override { return nullptr; }
    ModelDevil* enemyAt(glm::vec2 position) override { return enemyNear(position); }

    Routine loads() override;
    Routine battleStarts() override;
    Routine waveLoads() override;
    void targetWanted(bool isEnemy, bool isDead) override;
    Routine victory(const std::vector<ModelDevil*>& bosses) override;
    Routine defeat() override;

    ModelDevil* takeTarget() { return std::exchange(target_, nullptr); }

protected:
    // A negotiation begins or goes on: the camera has this enemy alone, until talkEnds.
    void turnsTo(const ModelDevil&) {}
    // A continue is paid, or a lost tutorial goes on: the fallen are back, and the music with them.
    void partyStandsUp() { sound_.ResumeBGM(); }

private:
    void place(const engine::Node& stage);
    void playMusic();
    Routine comeToFront();
    int say(std::string_view moment) { return sound_.say(battle_.model.PlayerGroup().Summoner, moment); }

    GameManager& battle_;
    const Scene& scene_;
    engine::Ref<engine::Node> view_;  // stands where the battle does
    SoundManager sound_;
    Overlay none_;
    Overlay* overlay_ = &none_;
    ModelDevil* target_ = nullptr;
};

}  // namespace Ashgrove::Scenes::Battle
