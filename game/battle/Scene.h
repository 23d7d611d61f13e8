#pragma once

#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/input/InputBinding.h"
#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::Battle {

class HudShow;

// The screen of a battle, which plays it frame by frame, also while another scene lies over it. It leads to the result,
// and nothing leads back into it.
class Scene : public Common::Scene::With<Argument> {
public:
    bool skip();
    const std::shared_ptr<GameManager>& battle() const { return battle_; }

protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;
    void back() override;
    void hide() override;
    void end() override;
    void update() override;
    void destroyed() override;
    // Touches on the stage aren't held back as those on the HUD are.
    void pause() override {
        if (input_) input_->StopControl();
    }
    void resume() override {
        if (input_) input_->StartControl();
    }

private:
    void setUp();
    void removeLoadingPage();
    static Routine giveUp();  // on a reply that makes no battle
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
