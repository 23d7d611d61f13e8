/*
 * Takes the enemies through their turn, one unit after another, until none is active and the
 * player starts. EnemySelect picks unit_ and readies the action, EnemyCommand settles what to do
 * and at whom, and EnemyAction follows. A chain skill passes through EnemySelect without a new
 * unit or a reset, so it needs no new choice.
 */
#include "game/battle/flow/EnemyTurn.h"

namespace Ashgrove::Scenes::Battle {

void EnemyTurn::EnemyStart_Init() {
    action.reset();
    showTurn(false);
}

void EnemyTurn::EnemyStart_Proc() {
    if (!keepsWaiting()) SetMode(State::EnemyFill);
}

void EnemyTurn::EnemyFill_Init() {
    battle.EnemyTurn();
    battle.data.Wave.IncEnemyTurn();
    refill();
    model.EnemyGroup().Reset(true);
    beginTurn();
}

void EnemyTurn::EnemyFill_Proc() {
    if (!keepsWaiting()) InitMode(State::EnemySummonerHelpSkill);
}

void EnemyTurn::EnemySelect_Init() {
    battle.mission.EnemyTurn();
    if (action.IsChainSkill()) {
        action.NextChainSkillReset();
        action.oppositeGroup = &model.PlayerGroup();
        return SetMode(State::EnemyCommand);
    }
    unit_ = model.EnemyGroup().nextActiveUnit(false);
    resetAction(unit_, false);
    if (!unit_) {
        endTurn(false);
        return SetMode(State::PlayerStart);
    }
    battle.events.Trigger(EventAnalyzeTarget{unit_->Index()});
    SetMode(beginUnitTurn(*unit_) ? State::EnemyBeforeAction : State::EnemyCommand);
}

void EnemyTurn::EnemyBeforeAction_Proc() {
    if (keepsWaiting()) return;
    // The healing has filled the action with its own skill, which must go before a command is
    // chosen.
    resetAction(unit_, false);
    InitMode(State::EnemyCommand);
}

void EnemyTurn::EnemyCommand_Init() {
    // A skill that is already known only needs its targets.
    if (battle.data.IsSpSkill() || action.IsChainSkill())
        aimByItself();
    else if (!(isHeld_ = TutorialDevilAnalyzeOther()))
        chooseCommand(*unit_);
}

void EnemyTurn::chooseCommand(ModelDevil& unit) {
    if (!commandByAilment(unit)) {
        // A plain attack stands unless the commander picks something else.
        action.command.SetAttack(unit);
        commander.chooseForEnemy(action);
        if (action.command.IsAttack()) unit.Log.DoAttack();
        if (action.command.IsSkill() && action.command.skill()) unit.Log.DoSkill(action.command.skill()->id);
        if (action.command.Type == CommandType::Pass) unit.Log.DoPass();
    }
    if (action.command.IsAttack() && action.targets().empty()) aimByItself();
}

void EnemyTurn::EnemyCommand_Proc() {
    if (keepsTeaching()) return;
    // Held back in EnemyCommand_Init until the tutorial is over, and chosen once. It comes before
    // keepsWaiting because a charmed unit gives that something to wait for.
    if (std::exchange(isHeld_, false)) chooseCommand(*unit_);
    if (!keepsWaiting()) SetMode(State::EnemyAction);
}

}  // namespace Ashgrove::Scenes::Battle
