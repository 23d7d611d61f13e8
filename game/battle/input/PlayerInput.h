#pragma once

#include <glm/vec2.hpp>
#include <optional>

#include "game/battle/flow/Control.h"
#include "game/battle/input/Surroundings.h"

namespace Ashgrove::Scenes::Battle {

// What the player does to a battle with finger and buttons: commands it, looks closer at who takes part, and chooses
// how it is played. While another scene lies over the battle, nothing here does anything.
class PlayerInput {
public:
    PlayerInput(Control& flow, GameManager& battle, Show& show, Surroundings& surroundings);
    ~PlayerInput() { StopControl(); }
    PlayerInput(const PlayerInput&) = delete;

    void StartControl();
    void StopControl();
    bool isControlled() const { return isControlled_; }
    // Each frame, with the real seconds since the last one.
    void step(float seconds);

    // The commands of a unit; a slot is one of its skills.
    void onClickButtonAttack();
    void onClickButtonPass();
    void onClickButtonSkill(int slot);
    void onPressedButtonSkill(int slot);

    // The icon over an enemy that can be talked to
    void onClickTalk();

    // The summoner's menu
    void onClickChange();
    void onClickItem();
    void onClickWithdraw();
    void onChangeTalkAuto(bool isOn);  // whether the computer also negotiates

    // How the battle is played
    void OnClickAutoAi();
    void onClickSpeed();
    void goSlowly();  // without the computer's help, at the normal speed: somebody explains something
    bool isAutoAndSpeedLock = false;

    // The status panel: a tap chooses a unit, a long press shows its details.
    void onClickedDevil(ModelDevil& unit);
    void onPressedDevil(const ModelDevil& unit);

    // The stage, by places on the screen: a tap on an enemy aims at it, a long press shows its details.
    void onTouchDown(glm::vec2 position);
    void onPressedDown(glm::vec2 position);
    void onPressedMove(glm::vec2 position);
    void onPressedUp() { press_.reset(); }
    // Where a finger has come down beside all enemies, and still lies.
    std::optional<glm::vec2> heldAt() const {
        return press_ && press_->isBeside ? std::optional(press_->start) : std::nullopt;
    }

private:
    ModelDevil* askedUnit() const;
    void keepCommand(const ModelDevil& unit, CommandType type, int skill = 0);
    void showSkill(const ModelDevil& unit, int slot);
    bool canChooseHow();
    Routine withdraw();
    Routine tell(const char* key);

    Control& flow_;
    GameManager& battle_;
    Show& show_;
    Surroundings& surroundings_;
    bool isControlled_ = false;
    Routine asking_;  // the player something

    // None any more once it has shown something, though the finger still lies there.
    struct Press {
        glm::vec2 start, current;
        bool isBeside;  // all enemies
        float seconds = 0;
    };
    std::optional<Press> press_;
};

}  // namespace Ashgrove::Scenes::Battle
