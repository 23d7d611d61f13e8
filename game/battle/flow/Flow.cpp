/*
 * Holds the steps that both sides' turns are built from: starting and ending a turn, starting a
 * unit's turn, and finding targets when nobody picks them. They share one action and one process_:
 * wait replaces what is waited for, and the states go on when keepsWaiting turns false.
 * resetAction has to come before a unit's command, as aimByItself reads the unit and the opposite
 * side from the action.
 */
#include "game/battle/flow/Flow.h"

#include "game/battle/Const.h"
#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/battle/rules/targets.h"
#include "game/battle/rules/texts.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

Flow::Flow(GameManager& battle, Show& show, Connect& connect, Commander& commander, ZORNFW::Common::Mode mode)
    : battle(battle),
      model(battle.model),
      show(show),
      connect(connect),
      commander(commander),
      battleMode(BattleMode::create(battle)),
      mode_(std::move(mode)) {
    // Each enemy that falls makes some summoners' devils stronger.
    battle.events.AddListener<EventDevilDead>(this, [&battle](EventDevilDead& event) {
        const auto& fallen = battle.data.GetData(event.devil).DeadInfoList;
        SkillSummoner::DamageUp_Kill(battle.model.GetOppGroup(event.devil).Summoner, int(fallen.size()), true);
    });
    // Answers by filling in the event itself, so whoever triggers it can read the reply from it.
    battle.events.AddListener<EventGetBattleInfo>(this, [this](EventGetBattleInfo& event) {
        event = {action.isBonusTurn, action.IsChainSkill(), action.command.Type};
    });
}

// Both listeners are registered under this object, and one reads its action, so they must not
// outlive it.
Flow::~Flow() { battle.events.AllRemove(this); }

// Calls the way out once and then yields every frame without end, so code after a co_await of it
// never runs. That is why need can promise an answer that isn't null.
engine::Routine Flow::ReturnTitle(bool isReplyDamaged) {
    const auto& leave = isReplyDamaged ? onDamagedReply : onReturnTitle;
    if (leave) leave();
    while (true) co_await engine::nextFrame;
}

void Flow::resetAction(ModelDevil* unit, bool isPlayer) {
    action.reset();
    action.unitEffect.unit = unit;
    action.oppositeGroup = &group(!isPlayer);
}

void Flow::aimByItself() {
    ModelDevil* unit = action.Unit();
    ModelGroup& opposite = *action.oppositeGroup;
    // Taken from the other side rather than from the unit, which may be null.
    ModelGroup& own = group(!opposite.IsPlayer());
    const Skill* skill = action.command.usedSkill();
    // Charm has no say over a special skill.
    if (unit && unit->has(Status::Charm) && !battle.data.IsSpSkill())
        selectTargetCharmed(action, own, opposite);
    else if (skill)
        selectSkillTarget(action, *skill, unit, own, opposite);
    else
        action.setTarget(selectOneRandom(opposite));
}

bool Flow::commandByAilment(ModelDevil& unit) {
    // Bind comes first, so a unit that is both bound and charmed does nothing.
    if (unit.has(Status::Bind)) {
        action.command.Type = CommandType::NotEnough;
        action.command.Name = toString(Text{"battle_condition_binded", {unit.Name()}});
        return true;
    }
    if (!unit.has(Status::Charm)) return false;
    action.command.SetAttack(unit);
    commander.chooseForCharmed(action);
    battle.events.Trigger(EventPlayAction{{"battle_condition_charmed", {unit.Name()}}});
    wait(show.charmed(unit));
    return true;
}

void Flow::showTurn(bool isPlayer) {
    group(isPlayer).DisplayUsedSummonerSkill(ModelSummoner::BattleStart);
    // Reading the flag clears it, so later turns are shown without the first-turn display,
    // whichever side had it.
    wait(show.turnStarts(isPlayer, std::exchange(isFirstTurnTelop, false)));
}

void Flow::beginTurn() {
    if (battle.data.Wave.AllTurnFirst()) {
        for (const bool side : {true, false})
            for (ModelDevil* unit : group(side))
                if (const int barrier = unit->skills().barrier; barrier > 0)
                    unit->Conditions.addUnique(
                        {Status::Barrier, int16_t(barrier), true, Text::Word::key("battle_barrier")});
        battle.conditional.WaveStart(model.wave().wave);
        gatherSkills();
    }
    battle.conditional.Turn(battle.data.Wave.IsBossWave);
    gatherSkills();
    battle.conditional.AllRemoveSp();
}

bool Flow::refill() {
    const auto units = battleMode->refill();
    if (units.empty()) return false;
    battle.events.Trigger(EventAnalyzeShow{false, nullptr});
    wait(show.enemiesReturn(units));
    return true;
}

void Flow::endTurn(bool isPlayer) {
    // Both sides count down at the end of either turn, but ClearWithOppTurn is called just for the
    // side whose turn it was.
    updateBuffs(isPlayer);
    updateBuffs(!isPlayer);
    group(!isPlayer).updateGoodConditions();
    group(isPlayer).updateGoodConditions();
    (isPlayer ? battle.data.Player : battle.data.Enemy).ClearWithOppTurn();
    show.turnEnds();
}

void Flow::updateBuffs(bool isPlayer) {
    std::vector<Text> ended;
    const Buff buff = group(isPlayer).getBuffInfo();
    // Buffs on their last turn are picked out before decBuffTurn counts them down, while turns
    // still reads 1. A stage of 0 has nothing to announce.
    for (const Stat stat : {Atk, Vit, Agi})
        if (buff[stat].turns == 1 && buff[stat].stage != 0 && buff[stat].isChantPlayer != battle.IsPlayerTurn())
            ended.push_back(buffReset(stat, isPlayer));
    if (!ended.empty()) battle.events.Trigger(EventBattleInfo{ended});
    group(isPlayer).decBuffTurn();
}

// On true the caller must wait out the healing and then reset the action, which holds the healing
// skill until then.
bool Flow::beginUnitTurn(ModelDevil& unit) {
    // Noted before Conditions.update, which may end the status, so that its last turn still heals.
    const bool isHealed = unit.has(Status::Redia);
    if (isHealed) {
        ActionEffect::CalcBeforeAction(action, unit);
        action.unitEffect.result = ActionResultType::Restore;
        action.unitEffect.hp = DevilCalc::Ridea(unit);
        action.command.Type = CommandType::Skill;
        action.command.SetSkill(battle, battle.master.findSkill(battle.consts.redia_heal_id));
        wait(heal());
    }
    int mp = Const::TurnRestoreMP + unit.skills().mpRecoveryInc + unit.skills().mpRecovery;
    // An enemy gets no such bonus: if the line above gives 10 and the roll 5, a player's unit
    // regains 15 and an enemy 10.
    if (unit.IsPlayer()) mp += unit.Group().Summoner.rollSum(SUMMONER_SKILL_TYPE_MP_RECOVER_UP);
    unit.incMP(mp);
    if (unit.IsPlayer()) show.regainsMP(unit, mp);

    std::vector<Text> ended;
    for (const Condition& condition : unit.Conditions.update(unit))
        ended.push_back(StatusRules::changeText(condition.type, false, {unit.Name()}));
    if (!ended.empty()) battle.events.Trigger(EventBattleInfo{ended});
    return isHealed;
}

engine::Routine Flow::heal() {
    action.setResultUnit();
    co_await show.heals(action);
}

void Flow::clearSkills() {
    // Only the skills go; each queue keeps its NextState and IsPlayer.
    for (Queue* queue : {&devilSkills, &summonerSkills, &supportSkill}) queue->skills.clear();
    battle.data.endSpSkill();
    battle.conditional.AllRemoveSpCond();
}

}  // namespace Ashgrove::Scenes::Battle
