#pragma once

#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/input/InputBinding.h"
#include "game/common/scene/Base.h"
#include "game/common/words.h"
#include "game/scenes/BattleItem/Argument.h"

namespace Ashgrove::Scenes::Battle {

class HudShow;
class SceneControl;

// The screen of a battle. It leads to the result, and nothing leads back into it.
class Scene : public Common::Scene::Of<SceneControl> {
public:
    Scene() { uiGroup = "battle"; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument);
    void ReceiveResult(std::shared_ptr<BattleItem::Result> result);
    RECEIVES(Argument, BattleItem::Result)
    void OnBackScene() override;
    void OnOverrideDestroyScene() override;

    std::shared_ptr<Argument> argument_;
};

// Plays the battle frame by frame, also while another scene lies over it.
class SceneControl : public Common::Scene::ControlOf<Scene> {
public:
    void begin(const Argument& argument);
    void OnItemUse(int itemID);
    void OnBackKey();
    bool skip();
    const std::shared_ptr<GameManager>& battle() const { return battle_; }

    void OnStart() override;
    void StartControl() override;
    void StopControl() override;
    void OnEnd() override;

protected:
    void update() override;
    void destroyed() override;

private:
    static Routine giveUp();  // on a reply that makes no battle
    void setUp();
    void showResult();

    std::shared_ptr<GameManager> battle_;  // none when the server's reply made no battle
    Connect connect_;
    ComputerPlayer computer_;
    // None without a battle and its stage
    std::shared_ptr<HudShow> show_;
    std::unique_ptr<Control> flow_;
    std::unique_ptr<InputBinding> input_;
    bool isOnScreen_ = false;
};

}  // namespace Ashgrove::Scenes::Battle
