#pragma once

#include <vector>

#include "game/battle/ai/AutoMode.h"
#include "game/battle/input/PlayerInput.h"

namespace Ashgrove::Scenes::Battle {

// Joins the player's input to the device and the game: touches come in, and dialogs, pop-ups and sounds answer them.
// How the player plays is remembered for the next battle.
class InputBinding : private Surroundings {
public:
    InputBinding(Control& flow, GameManager& battle, Show& show);
    ~InputBinding() override { StopControl(); }

    void StartControl();
    void StopControl();
    void step();

    PlayerInput input;

private:
    void play(Sound::SE_SYS_CMN cue) override;
    void open(const Sys::Scene::Destination& to) override;
    Task<int> ask(Common::UI::Dialog::Content question) override;
    void refuse() override;
    void keepAuto(bool isAuto) override;
    void keepTalkAuto(bool isOn) override;
    void keepSpeed(GameSpeed speed) override;
    void keepCommand(const Common::Context::RepeatAutoSkill& choice) override;

    void resumeSettings();

    Control& flow_;
    const Model& model_;
    AutoMode auto_;
    bool hasStarted_ = false;
    bool isTaught_ = false;  // how the computer plays is explained in this battle, which opens it
    std::vector<std::function<void()>> unbind_;
};

}  // namespace Ashgrove::Scenes::Battle
