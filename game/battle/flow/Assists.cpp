/*
 * Handles help between friends in both directions. A received assist is turned into an action,
 * calculated, shown and only then consumed; if a forced one is due and none waits, it is requested
 * first. For sending, choose() leaves the player's pick in sendAssist_, send() reports it, and the
 * next wave follows. Each step is a state whose Proc holds until its routine is done.
 */
#include "game/battle/flow/Assists.h"

#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/targets.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::Battle {

using namespace Http::Battle;
using Server::Define::Tutorial::INGAME_BATTLE_ASSIST;

void Assists::AssistProcess() {
    const bool hasAssist = model.getCurrentReceivedAssist() != nullptr;
    const bool isFirstWave = model.wave().wave < 2;
    const auto comes = [&] {
        // The tutorial about them teaches it from the second wave on.
        if (model.FindIngameTutorialData(INGAME_BATTLE_ASSIST)) return !isFirstWave;
        // A forced assist comes without a draw. As comes() is asked only when an assist waits,
        // battle.random is not used up otherwise.
        return isForceAssist || battle.random.LE(battle.consts.assist_receive_rate);
    };
    // In the player's first turn of the first wave no friend comes; a forced assist keeps its flag
    // for a later turn.
    if (isFirstWave && battle.data.Wave.PlayerTurnCount == 1) return InitMode(State::PlayerSummonerHelpSkill);
    if (isForceAssist && !hasAssist) return SetMode(State::BattleAssistAdd);
    if (!hasAssist || !comes()) return InitMode(State::PlayerSummonerHelpSkill);
    isForceAssist = false;
    SetMode(State::AssistRecieve);
}

engine::Routine Assists::callFriend() {
    if (const auto reply = co_await connect.RequestBattleAssistAdd()) model.addRecievedAssist(reply->assist_queue);
    // Cleared even when no reply came, so that the request is not repeated each turn.
    // BattleAssistAdd_Proc() then goes on without a friend if none is waiting.
    isForceAssist = false;
}

void Assists::BattleAssistAdd_Proc() {
    if (!keepsWaiting()) SetMode(model.getCurrentReceivedAssist() ? State::AssistRecieve : State::PlayerSummonerSkill);
}

void Assists::AssistRecieve_Init() {
    // This state may only be entered while an assist is waiting, as both ways into it check.
    const auto assist = model.getCurrentReceivedAssist();
    const Skill* skill = battle.master.findActiveSkill(assist->skill);
    if (!skill || !assist->card) {
        // An assist that cannot be played is used up, or it would stay at the front and come up
        // again.
        model.consumeReceivedAssist();
        return SetMode(State::PlayerSummonerSkill);
    }
    ModelDevil& unit = model.createAssistUnit(*assist);
    // The action is reset for the new unit before the command is filled in, and the target is
    // chosen once the skill is set.
    resetAction(&unit, true);
    action.command.Type = CommandType::Skill;
    action.command.Name = skill->name;
    action.command.SetSkill(battle, skill);
    selectSkillTarget(action, *skill, &unit, model.PlayerGroup(), model.EnemyGroup());
    battle.data.UpdateLivingList();
    // Unlike a command of the player's, this is not followed by consumeTurn(), so no press turn is
    // paid here.
    ActionEffect::calcAction(action);
    SetMode(State::AssistRecieveAction);
}

engine::Routine Assists::perform() {
    Blows blows(action);
    // Reads the current assist once more, which is why it is consumed only in
    // AssistRecieveAction_Term().
    co_await show.assist(action, blows, *model.getCurrentReceivedAssist());
    while (blows.next()) continue;
    noteHits();
}

void Assists::AssistRecieveAction_Init() { wait(perform()); }

void Assists::AssistRecieveAction_Proc() {
    // endsWave() is asked only after the show, and when it gives true it has already settled how
    // things go on.
    if (keepsWaiting() || endsWave()) return;
    TargetEnemyIndex = model.EnemyGroup().adjustTarget(TargetEnemyIndex);
    InitMode(State::PlayerSummonerSkill);
}

void Assists::AssistRecieveAction_Term() {
    battle.data.UpdateLivingList();
    model.consumeReceivedAssist();
    model.FinishIngameTutorialData(INGAME_BATTLE_ASSIST);
}

void Assists::AssistSend_Init() {
    // Nothing of an earlier choice may reach send().
    sendAssist_ = {};
    wait(choose());
}

engine::Routine Assists::choose() {
    std::vector<Show::AssistOffer> offers;
    const auto skills = model.getAvailableSkillsForAssist();
    if (!skills.empty()) {
        const auto& offered = skills[size_t(battle.chance.range(0, int(skills.size())))];
        offers.push_back({Show::AssistOffer::Rescue, offered.unit, offered.skill});
    }
    // This offer is always there, so front() below has something to give even when no skill is
    // available. It has no unit or skill, and the request then carries zeros.
    offers.push_back({Show::AssistOffer::Yell});
    // The reference holds because nothing is added to the offers after this.
    const auto& first = offers.front();
    const auto prizes = co_await need(
        connect.RequestBattleSelectAction(first.unit ? first.unit->Uniq() : 0, first.skill ? first.skill->id : 0));
    sendAssist_ = co_await show.offersAssist(offers, *prizes);
    if (sendAssist_.type != Show::AssistOffer::Rescue) co_return;
    // A rescue costs what its skill does.
    ModelDevil& unit = *sendAssist_.unit;
    const Skill& skill = *sendAssist_.skill;
    unit.SkillCostCalc(skill);
    // The cost in HP is a percentage, taken off as a negative gain. It is paid only after the
    // player has picked the rescue.
    unit.incHP(-unit.getHPByPercent(skill.active->SelfDamagePer()));
    unit.IncSkillUseCount(skill.id);
}

void Assists::AssistSend_Proc() {
    if (!keepsWaiting()) SetMode(State::AssistSendAction);
}

void Assists::AssistSendAction_Init() { wait(send()); }

engine::Routine Assists::send() {
    // Only a rescue has a unit and a skill to name; for the other offer both pointers are left
    // alone.
    const bool isRescue = sendAssist_.type == Show::AssistOffer::Rescue;
    const auto result = co_await need(connect.RequestAssistSend(
        sendAssist_.type, isRescue ? sendAssist_.unit->Uniq() : 0, isRescue ? sendAssist_.skill->id : 0));
    model.AssistTarget = nullptr;
    co_await show.assistSent(*result);
}

void Assists::AssistSendAction_Proc() {
    if (!keepsWaiting()) SetMode(State::ConnectNextWave);
}

}  // namespace Ashgrove::Scenes::Battle
