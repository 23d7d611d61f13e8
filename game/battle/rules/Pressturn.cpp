/*
 * Settles what an action does to a side's icons. consumeTurn charges the acting unit's side:
 * passing, restoring and passives that save icons are dealt with first and return early; otherwise
 * the costliest target sets a price, summoner skills may change it, and bonus and cost are applied
 * to the row. PressturnSkill serves skills that give or take icons by themselves, on either side.
 */
#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillPassive.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/http/define/Game.h"

// The icons that an action costs its side.
namespace Ashgrove::Scenes::Battle::ActionEffect {

using namespace Server::Define::Game;
using Effect = Action::Effect;

namespace {

// Every icon that is taken or given, until there is none, or no place.
bool moveIcons(ModelPressTurn& row, int number) {
    bool moved = false;
    for (int i = 0; i < number; ++i) moved |= row.add();
    for (int i = 0; i < -number; ++i) moved |= row.dec();
    return moved;
}

// The icons that the hits cost; half an icon for a weak point or a critical hit, unless another hit costs more than
// one.
struct Cost {
    int icons = 0;
    bool isHalf = false;
};
Cost countConsume(const Action& action) {
    const auto& consts = action.battle().consts;
    Cost cost;
    // Each target counts by the first branch that fits, and the highest cost wins. A Strong target
    // beside a Weak one gives 1 with isHalf, which consumeTurn charges as half an icon; a Duck
    // beside the Weak one costs 2 in full.
    for (const Effect& target : action.targets()) {
        int icons = 0;
        if (target.isSetResult(ActionResultType::Drain))
            icons = consts.drain_turn_dmg + 1;
        else if (target.isSetResult(ActionResultType::Repel))
            icons = consts.repel_turn_dmg + 1;
        else if (target.isSetResult(ActionResultType::Void))
            icons = consts.avoid_turn_dmg + 1;
        else if (target.isSetResult(ActionResultType::Strong))
            icons = 1;
        else if (target.isSetResult(ActionResultType::Weak | ActionResultType::Critical))
            cost.isHalf = true;
        else if (target.isSetResult(ActionResultType::Duck))
            icons = 2;
        else if (target.isSetResult(ActionResultType::Damage))
            icons = 1;
        cost.icons = std::max(cost.icons, icons);
    }
    if (cost.icons == 0 && !cost.isHalf) cost.icons = 1;
    return cost;
}

// A passive skill of the unit can save the icons, by what the action did to one of the targets.
bool keepsIcons(Action& action) {
    // Doesn't stop at the first success: each target gets its own roll, and each success its own
    // popup.
    bool keeps = false;
    for (const Effect& target : action.targets())
        if (const Skill* skill = SkillPassive::PressturnKeep(*action.Unit(), target.unit, target.result)) {
            action.unitEffect.DmgPopupInfoList.push_back(
                {"battle_info_active", {action.Unit()->Name()}, {skill->name}});
            keeps = true;
        }
    return keeps;
}

}  // namespace

void consumeTurn(Action& action) {
    ModelDevil* unit = action.Unit();
    if (!unit) return;
    ModelGroup& side = unit->Group();
    ModelPressTurn& row = side.PressTurn;
    auto& consumed = action.pressturnConsumeResult;
    const int before = row.Count();
    ++unit->ActionCountInTurn;

    if (action.unitEffect.isSetResult(ActionResultType::Pass)) {
        if (!SkillSummoner::roll(side.Summoner, SUMMONER_SKILL_TYPE_PASS_ICON_COST_NONE)) row.decHalfPass();
        return;
    }
    if (action.unitEffect.isSetResult(ActionResultType::Restore)) {
        row.dec();
        return;
    }
    if (keepsIcons(action)) {
        consumed.isSkillAction = true;
        return;
    }

    Cost cost = countConsume(action);
    const Skill* skill = action.command.skill();
    int bonus = skill ? skill->active->PressBonus() : 0;
    // 1 icon becomes a half one, 2 become 1, and 3 also become 1 by integer division.
    if (action.command.IsItemUse() && SkillSummoner::UseItemPressturnHalf(side.Summoner)) {
        if (cost.icons == 1)
            cost.isHalf = true;
        else
            cost.icons /= 2;
    }
    bonus += SkillPassive::PressturnBonus(*unit);
    // Replaces the cost worked out so far, so it must come after the item's halving. A cut of 0
    // makes the action free; below 0 the cost stands.
    if (const int cut = SkillSummoner::PressturnCut(side.Summoner, action); cut >= 0) cost = {cut, false};
    side.DisplayUsedSummonerSkill(ModelSummoner::Pressturn);

    consumed.isDamage = action.isAnySetResult(ActionResultType::BadMask);
    // The bonus goes in before the cost is paid, because add returns false on an empty row. With
    // one full icon, a bonus of 1 and a cost of 1, the row grows to two, drops back to one, and
    // decNum is 0.
    consumed.isSkillAction = moveIcons(row, bonus);
    if (cost.isHalf && cost.icons < 2) {
        consumed.bonusTurn = !row.hasHalf();
        row.decHalfPass();
    } else {
        // A half icon is spent like a whole one: at a cost of 2, a half and two full ones leave
        // one full icon, and without a bonus decNum is 3.
        moveIcons(row, -cost.icons);
    }
    consumed.decNum = before - row.Count();
}

void PressturnSkill(Action& action, bool isDamage) {
    ModelDevil* unit = action.Unit();
    const Skill* skill = action.command.skill();
    if (!unit || !skill) return;
    const int icons =
        skill->active->GetOtherInt(isDamage ? ACTIVE_SKILL_OTHER_PRESSTURN_DAMAGE : ACTIVE_SKILL_OTHER_PRESSTURN_BONUS);
    if (icons < 1) return;
    ModelGroup& side = skill->active->IsTargetPart() ? unit->Group() : action.battle().model.GetOppGroup(*unit);
    const int before = side.PressTurn.Count();
    const std::string_view name = action.command.Name.empty() ? skill->name : action.command.Name;
    action.unitEffect.DmgPopupInfoList.push_back({"battle_info_active", {unit->Name()}, {name}});
    moveIcons(side.PressTurn, isDamage ? -icons : icons);
    // Overwrites the whole result. decNum belongs to the side whose row changed: 2 icons given to
    // a row with room make it -4.
    action.pressturnConsumeResult = {
        .decNum = before - side.PressTurn.Count(), .isSkillAction = true, .isDamage = isDamage};
}

}  // namespace Ashgrove::Scenes::Battle::ActionEffect
