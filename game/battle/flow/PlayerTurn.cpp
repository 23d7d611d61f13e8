/*
 * Opens the player's turn and picks who acts. PlayerSelect carries a chain skill on, gives the
 * turn away once the icons are gone, or finds a unit for the next command. A unit that is healed
 * as its turn comes passes through PlayerBeforeAction first, which waits and then sets the action
 * up afresh.
 */
#include "game/battle/flow/PlayerTurn.h"

namespace Ashgrove::Scenes::Battle {

void PlayerTurn::PlayerStart_Init() {
    showTurn(true);
    battle.PlayerTurn();
    battle.data.Wave.IncPlayerTurn();
    beginTurn();
    model.ActionNum = 0;
    model.PlayerGroup().Reset(true);
    action.reset();
}

void PlayerTurn::PlayerStart_Proc() {
    if (!keepsWaiting()) AssistProcess();
}

void PlayerTurn::PlayerSelect_Init() {
    battle.mission.PlayerTurn();
    ModelGroup& party = model.PlayerGroup();
    if (action.IsChainSkill()) {
        action.NextChainSkillReset();
        action.oppositeGroup = &model.EnemyGroup();
        return SetMode(State::PlayerCommand);
    }
    const bool hasBonus = action.pressturnConsumeResult.bonusTurn;
    if (party.PressTurn.isEmpty()) {
        resetAction(nullptr, true);
        if (model.IsGateKeeper()) return SetMode(State::CooperativeConnect);
        endTurn(true);
        return SetMode(State::EnemyStart);
    }
    bool isHealed = false;
    // The flag counts for one choice: exchange clears it even if unit_ is null or dead, and then
    // the next active unit is taken as usual.
    const bool actsAgain = std::exchange(battle.data.Player.IsNextNoActChange, false) && unit_ && !unit_->IsDead();
    if (!actsAgain) unit_ = party.nextActiveUnit(false);
    resetAction(unit_, true);
    if (!actsAgain) {
        isHealed = beginUnitTurn(*unit_);
        show.unitTurnStarts(*unit_, hasBonus);
    }
    SetMode(isHealed ? State::PlayerBeforeAction : State::PlayerCommand);
}

void PlayerTurn::PlayerBeforeAction_Proc() {
    if (keepsWaiting()) return;
    resetAction(unit_, true);
    InitMode(State::PlayerCommand);
}

}  // namespace Ashgrove::Scenes::Battle
