/*
 * Turns the priorities in a unit's record into one command and, where the command needs them, its
 * targets. SelectCommand asks drawSkill for an action; that gathers the candidates through options
 * and prioritize, and lets draw roll for one. Actions that must happen beat all weights, and those
 * whose exceptional state holds come first among them. A null skill means the plain attack
 * throughout, both as a candidate and as the way out when nothing can be drawn. The rolls come
 * from the battle's shared dice, so an added or dropped roll changes what later rolls give.
 */
#include "game/battle/ai/PriorityAI.h"

#include <algorithm>

#include "framework/text/Manager.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/targets.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Http::DevilSkill::SCActive;
using ZORNFW::Text::Manager;

namespace {

// An action that the unit could choose; no skill is a plain attack.
struct Option {
    const Skill* skill = nullptr;
    int weight = 0;
    bool isMust = false;
    bool isException = false;  // its priority holds only now
};

// The record's arrays may be shorter than the unit's list of skills; a missing entry reads as 0
// instead of running past the end.
int at(const Http::Array<int16_t>& array, size_t place) { return place < array.size() ? array[place] : 0; }

bool anyHas(const ModelGroup& side, Status ailment) {
    return std::ranges::any_of(side, [ailment](const ModelDevil* unit) { return unit->hasBadStatus(ailment); });
}

bool CheckExceptionalCondition(const ModelDevil& unit, int state) {
    // In ten-thousandths, so 8000 is 80 percent. The steps overlap: at 3500 the states for 80, 60
    // and 40 all hold.
    const int hp = unit.HPPerdecemmille();
    // Holds for the unit's first action in that enemy turn of the wave; a second action in the
    // same turn no longer counts.
    const auto isFirstAction = [&](int turn) {
        return unit.ActionCountInTurn < 1 && unit.battle().data.Wave.EnemyTurnCount == turn;
    };
    switch (state) {
        case AI_SKILL_STATE_HP_100:
            return hp >= 10000;
        case AI_SKILL_STATE_HP_100_UNDER:
            return hp < 10000;
        case AI_SKILL_STATE_HP_80_OR_LESS:
            return hp <= 8000;
        case AI_SKILL_STATE_HP_60_OR_LESS:
            return hp <= 6000;
        case AI_SKILL_STATE_HP_40_OR_LESS:
            return hp <= 4000;
        case AI_SKILL_STATE_BATTLE_START:
            return isFirstAction(1);
        case AI_SKILL_STATE_TURN_START:
            return unit.ActionCountInTurn < 1;
        case AI_SKILL_STATE_BAD_STATUS_POISON:
            // Ailments are looked for in the unit's whole group, not just on the unit itself.
            return anyHas(unit.Group(), Status::Poison);
        case AI_SKILL_STATE_BAD_STATUS_CHARM:
            return anyHas(unit.Group(), Status::Charm);
        case AI_SKILL_STATE_BAD_STATUS_BIND:
            return anyHas(unit.Group(), Status::Bind);
        case AI_SKILL_STATE_BAD_STATUS_CLOSE:
            return anyHas(unit.Group(), Status::Close);
        case AI_SKILL_STATE_MEMBER_DEAD:
            return unit.Group().DeadCount() > 0;
        case AI_SKILL_STATE_TURN_2_START:
            return isFirstAction(2);
        case AI_SKILL_STATE_TURN_3_START:
            return isFirstAction(3);
        case AI_SKILL_STATE_TURN_4_START:
            return isFirstAction(4);
        default:
            // An unlisted state never holds, so the action keeps its ordinary priority.
            return false;
    }
}

int weightOf(const ModelDevil& unit, int priority) {
    static const Http::Array<int> standard{0, 10, 30, 50, 70, 90, 100};
    const auto& own = unit.battle().consts.enemy_ai_prio;
    const auto& weights = own.empty() ? standard : own;
    // The priority is an index, clamped to the table in use. With the standard one, 3 weighs 50, 9
    // weighs 100 and -1 weighs 0, which can't be drawn.
    return weights[size_t(std::clamp(priority, 0, int(weights.size()) - 1))];
}

Option prioritize(const ModelDevil& unit, const Skill* skill, int state, int priority, int exceptional) {
    Option option{skill};
    option.isException = CheckExceptionalCondition(unit, state);
    // The exceptional priority replaces the ordinary one; the two are not added up.
    if (option.isException) priority = exceptional;
    const auto isLimited = [&](int num) {
        return skill ? unit.Log.IsLimitSkill(skill->id, num) : unit.Log.IsLimitAttack(num);
    };
    switch (priority) {
        case AI_SKILL_PRIORITY_MUST:
            option.isMust = true;
            break;
        case AI_SKILL_PRIORITY_2_TIMES:
            // Once the log reports the limit, the option is neither a must nor has a weight, so it
            // drops out of the draw altogether.
            option.isMust = !isLimited(2);
            break;
        case AI_SKILL_PRIORITY_3_TIMES:
            option.isMust = !isLimited(3);
            break;
        case AI_SKILL_PRIORITY_5_TIMES:
            option.isMust = !isLimited(5);
            break;
        default:
            option.weight = weightOf(unit, priority);
    }
    return option;
}

bool hasCharge(const ModelDevil& unit, const SCActive* skill) {
    // The plain attack counts as physical here. A forced critical is a charge for physical damage
    // only, while magic has just its own charge.
    if (!skill || (skill->IsDamage() && skill->IsPhy()))
        return unit.has(Status::ChargePhys) || unit.has(Status::ForceCritical);
    return skill->IsDamage() && skill->IsMag() && unit.has(Status::ChargeMagic);
}

// What a target already has, it isn't given again.
bool isNews(const SCActive& skill, const ModelDevil& target) {
    if (!skill.good || target.IsDead()) return true;
    const auto& good = *skill.good;
    const auto hasAny = [&](auto... statuses) { return (target.has(statuses) || ...); };
    // The three charges exclude each other: a target that holds the magic one is not worth a
    // physical one either.
    if ((good.charge_phy || good.charge_mag || good.force_critical) &&
        hasAny(Status::ChargePhys, Status::ChargeMagic, Status::ForceCritical))
        return false;
    return !((good.repel_phy || good.repel_mag) && hasAny(Status::RepelPhys, Status::RepelMagic));
}

bool isWorthwhile(const SCActive& skill, const ModelDevil& unit) {
    const auto gains = [&](const ModelDevil* target) { return isBuffUseful(skill, *target) && isNews(skill, *target); };
    if (skill.IsTargetOwn()) return gains(&unit);
    // One member that would gain nothing rules the skill out for the whole side, even if the
    // others would profit. An empty side passes.
    return std::ranges::all_of(skill.IsTargetEnemy() ? unit.battle().model.GetOppGroup(unit) : unit.Group(), gains);
}

// What the unit could do now, the attack first.
std::vector<Option> options(const ModelDevil& unit, bool isCareful, bool needsCharge) {
    const auto& data = unit.Data();
    const auto& skills = unit.skills();
    std::vector<Option> options;
    // When a charge is to be used up, the plain attack is offered only if a physical charge is
    // there.
    if (!needsCharge || hasCharge(unit, nullptr))
        options.push_back(prioritize(unit, nullptr, data.atk_exp, data.atk_pr, data.atk_exp_pr));
    // The loop must run over the raw list, because its index also finds the skill's state and
    // priorities in the record. The usable list only serves as a filter.
    for (size_t i = 0; i < skills.raw.size(); ++i) {
        const Skill* skill = skills.raw[i];
        if (!skill || !skill->active || unit.isOverUseLimit(*skill) || !isUsable(*skill->active, unit) ||
            std::ranges::find(skills.usable, skill) == skills.usable.end() ||
            (needsCharge && !hasCharge(unit, skill->active.get())) ||
            (isCareful && !isWorthwhile(*skill->active, unit)))
            continue;
        options.push_back(prioritize(unit, skill, at(data.skl_exp, i), at(data.skl_pr, i), at(data.skl_exp_pr, i)));
    }
    return options;
}

// None when nothing has a weight.
const Option* draw(const std::vector<Option>& options, Common::RandomWELL& dice) {
    const auto pick = [&](int sum, auto weigh) -> const Option* {
        // Weights 30 and 50 give a roll over 80000: below 30000 takes the first, the rest the
        // second. A sum of 0 still costs one roll over 1000, but no bound rises above 0, so
        // nothing is picked.
        const int drawn = dice.value(std::max(sum, 1) * 1000);
        int bound = 0;
        for (const Option& option : options)
            if (drawn < (bound += weigh(option) * 1000)) return &option;
        return nullptr;
    };
    // Musts whose exceptional state holds are tried before ordinary musts. Within a group each
    // counts 1, so the chances are equal, and weights are not looked at while a must exists.
    for (const bool isException : {true, false}) {
        const auto isMust = [=](const Option& option) { return option.isMust && option.isException == isException; };
        if (const auto number = std::ranges::count_if(options, isMust)) return pick(int(number), isMust);
    }
    int sum = 0;
    for (const Option& option : options) sum += option.weight;
    return pick(sum, [](const Option& option) { return option.weight; });
}

// No skill is a plain attack.
const Skill* drawSkill(const ModelDevil& unit, bool isCareful) {
    // These cases end in a plain attack without touching the dice.
    if (unit.has(Status::Close) || unit.skills().usable.empty() || !unit.IsEnemy()) return nullptr;
    Common::RandomWELL& dice = unit.battle().random;
    for (const bool needsCharge : {true, false}) {
        // Only a careful unit makes the first pass, limited to actions that use a charge. If that
        // yields nothing, its roll is spent and the second pass draws from everything again.
        if (needsCharge && !isCareful) continue;
        const auto choices = options(unit, isCareful, needsCharge);
        if (const Option* chosen = draw(choices, dice)) return chosen->skill;
    }
    return nullptr;
}

bool heals(const SCActive& skill, const ModelGroup& side) {
    // A skill without healing passes. Otherwise somebody on the side must need it: a dead member
    // for revival, a living one below full HP for healing power, or else an ailment that the skill
    // takes away.
    if (!skill.heal) return true;
    if (skill.IsRessurect()) return side.DeadCount() > 0;
    if (skill.heal->power > 0)
        return std::ranges::any_of(
            side, [](const ModelDevil* unit) { return !unit->IsDead() && unit->HP() < unit->HPMax(); });
    return std::ranges::any_of(StatusRules::ailments(), [&](const StatusRules& ailment) {
        return ailment.taken(skill) != 0 && anyHas(side, ailment.status);
    });
}

ModelDevil* selectAttacked(const ModelDevil& unit, const ModelGroup& side) {
    switch (unit.Data().tgt_type) {
        case AI_TARGET_TYPE_WEEKNESS:
            // The weak point is judged by the attribute of the unit's plain attack, since this
            // choice is only made for that attack.
            return selectOneWeakPoint(side, unit.skills().attackAttr);
        case AI_TARGET_TYPE_HP_LOWER:
            return selectOneLowestHP(side);
        default:
            return selectOneRandom(side);
    }
}

std::string shortage(const Skill& skill) {
    switch (skill.active->cost_type) {
        case SKILL_COST_TYPE_MP:
        case SKILL_COST_TYPE_MP_PERCENT:
            return Manager::GetText("battle_action_short_mp");
        case SKILL_COST_TYPE_HP:
        case SKILL_COST_TYPE_HP_PERCENT:
            return Manager::GetText("battle_action_short_hp");
        // Other kinds of cost have no message of their own, so the skill's name is shown.
        default:
            return skill.name;
    }
}

}  // namespace

bool isBuffUseful(const SCActive& skill, const ModelDevil& target) {
    if (!skill.buff) return true;
    const auto& buff = *skill.buff;
    const StageChanges changes{buff.atk, buff.def, buff.agi};
    const auto any = [](auto match) { return match(Atk) || match(Vit) || match(Agi); };
    const auto stage = [&](Stat stat) { return target.buff[stat].stage; };
    const bool changesAny = any([&](Stat stat) { return changes[stat] != 0; });
    // A change counts unless the stage already leans the same way: +1 on stage 0 or -2 is useful,
    // +1 on stage 1 is not.
    const auto isUseful = [&](Stat stat) { return changes[stat] != 0 && changes[stat] * stage(stat) <= 0; };
    // All three parts must hold. One useful stat is enough for the changes, but a purge needs a
    // stage of its kind to remove, even when the changes alone would help.
    return (!changesAny || any(isUseful)) && (buff.purgedown <= 0 || any([&](Stat stat) { return stage(stat) < 0; })) &&
           (buff.purgeup <= 0 || any([&](Stat stat) { return stage(stat) > 0; }));
}

bool isUsable(const SCActive& skill, const ModelDevil& unit) {
    return unit.IsPlayer() || !skill.GetOtherBool(ACTIVE_SKILL_OTHER_FORCE_ASSIST);
}

void SelectCommand(Action& action, const ModelGroup& own, const ModelGroup& opposite, bool isCareful) {
    ModelDevil& unit = *action.Unit();
    auto& command = action.command;
    unit.Auto.Refresh();
    // A bound unit gets no target and makes no roll; the command only carries the message.
    if (unit.has(Status::Bind)) {
        command.Type = CommandType::NotEnough;
        command.Name = Manager::GetText("battle_condition_binded", unit.Name());
        return;
    }
    const Skill* skill = drawSkill(unit, isCareful);
    // Healing is checked after the draw, so a heal that nobody needs becomes a plain attack
    // instead of a new draw.
    if (!skill || !heals(*skill->active, own)) {
        command.SetAttack(unit);
        command.Name = Manager::GetText("battle_action_attack");
        action.setTarget(selectAttacked(unit, opposite));
        return;
    }
    command.SetSkill(action.battle(), skill);
    // A skill that can't be paid for is not swapped for another: the action is lost, with the
    // reason as its name and no targets chosen.
    const bool hasEnough = unit.hasEnoughCost(*skill, false);
    command.Type = hasEnough ? CommandType::Skill : CommandType::NotEnough;
    command.Name = hasEnough ? skill->name : shortage(*skill);
    if (hasEnough) selectSkillTarget(action, *skill, &unit, own, opposite);
}

}  // namespace Ashgrove::Scenes::Battle
