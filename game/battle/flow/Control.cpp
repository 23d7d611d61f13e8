/*
 * Runs the battle one frame at a time: each step lets the current state proceed and then drops the
 * touch, so that a touch counts for one step.
 */
#include "game/battle/flow/Control.h"

namespace Ashgrove::Scenes::Battle {

Control::Control(GameManager& battle, Show& show, Connect& connect, Commander& commander)
    : Flow(battle, show, connect, commander, ZORNFW::Common::Mode(this, State::None)) {}

void Control::onState(std::function<void(State)> entered) {
    mode_.onEnter = [entered = std::move(entered)](int state) { entered(State(state)); };
}

void Control::step() {
    mode_.proc();
    forgetTouch();
}

}  // namespace Ashgrove::Scenes::Battle
