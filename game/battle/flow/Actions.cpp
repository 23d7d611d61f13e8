/*
 * Carries out the command held in the shared action and chooses the state that follows. Init works
 * out the effects, starts the show and settles the press turns; Proc holds until the show is over
 * and then goes on through goOn(); Term brings the lists of the living up to date. Both sides
 * share begin() and goOn().
 */
#include "game/battle/flow/Actions.h"

#include <algorithm>

#include "game/battle/rules/ActionEffect.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

engine::Routine Actions::perform() {
    // The show is handed the blows; the loop after it runs through those still left, so that
    // noteHits() comes after the last one.
    Blows blows(action);
    co_await show.action(action, blows);
    while (blows.next()) continue;
    noteHits();
}

void Actions::begin(bool isFree) {
    battle.data.UpdateLivingList();
    // The acting side is the one opposite to the opposite group. Its half turn is looked up before
    // consumeTurn() pays for the action.
    action.isBonusTurn = group(!action.oppositeGroup->IsPlayer()).PressTurn.hasHalf();
    ActionEffect::calcAction(action);
    wait(perform());
    if (battle.data.IsSpSkill()) {
        // A special skill takes these two passes, damage first, in place of the usual payment,
        // even when the action is free.
        for (const bool isDamage : {true, false}) ActionEffect::PressturnSkill(action, isDamage);
    } else if (!isFree) {
        ActionEffect::consumeTurn(action);
    }
}

void Actions::PlayerAction_Init() {
    if (model.IsTutorial() && model.wave().wave == 2 && model.ActionNum == 1 && battle.data.Wave.Turn == 1)
        show.tutorialPage(6);
    // A command without a skill gives null here and is paid for, unless it belongs to a chain.
    const Skill* skill = action.command.usedSkill();
    begin(action.IsChainSkill() || (skill && skill->active->GetOtherBool(ACTIVE_SKILL_OTHER_TURN_SKIP)));
}

// Enemies pay for everything.
void Actions::EnemyAction_Init() { begin(false); }

// True means that the caller must not choose a state any more. That includes a successful
// refill(), after which the wave goes on; when a boss's death takes the others along, no refill is
// tried.
bool Actions::endsWave() {
    if (!action.IsBossFollowDie()) {
        if (model.EnemyGroup().isAllDead() && refill()) return true;
        if (!model.EnemyGroup().isAllDead() && !model.PlayerGroup().isAllDead()) return false;
    }
    InitMode(State::WaveEnd);
    return true;
}

void Actions::PlayerAction_Proc() {
    if (keepsWaiting()) return;
    if (action.command.IsItemUse()) battle.data.Player.IsNextNoActChange = true;
    goOn(true);
}

void Actions::EnemyAction_Proc() {
    if (!keepsWaiting()) goOn(false);
}

void Actions::goOn(bool isPlayer) {
    if (endsWave()) return;
    TargetEnemyIndex = model.EnemyGroup().adjustTarget(TargetEnemyIndex);
    if (battle.data.IsSpSkill()) return InitMode(State::SpecialSkillEnd);
    // Time runs out only between turns: a chained skill or a press turn that is left still gets
    // played.
    if (!action.NextSkill() && group(isPlayer).PressTurn.isEmpty() && battleMode->isTimeUp()) {
        model.Result = Model::TIMEUP;
        return InitMode(State::ResultLose);
    }
    gatherSkills();
    battle.conditional.AllRemoveSpCond();
    InitMode(isPlayer ? State::PlayerSummonerSkill : State::EnemySummonerSkill);
}

void Actions::PlayerAction_Term() {
    battle.data.UpdateLivingList();
    if (mode_.isState(State::WaveEnd)) battle.mission.AttributeFinish();
    const auto callsFriend = [](const Skill* skill) {
        return skill && skill->active && skill->active->GetOtherBool(ACTIVE_SKILL_OTHER_FORCE_ASSIST);
    };
    // One such skill in the list is enough. AssistProcess() reads the flag later and sends for a
    // friend if none is waiting.
    if (action.command.IsSkill() && !action.IsChainSkill() &&
        std::ranges::any_of(action.command.SkillList, callsFriend))
        isForceAssist = true;
}

}  // namespace Ashgrove::Scenes::Battle
