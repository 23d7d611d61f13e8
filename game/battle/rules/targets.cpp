/*
 * Chooses whom an action hits and writes the result into the Action. The three entry points at the
 * end serve a chosen target, a charmed unit and a skill that picks for itself. They differ in
 * which side counts as own and in how a single unit is picked, and pass both to aimSkill, which
 * reads the skill's target type. The select functions only pick a unit, or replace the action's
 * whole target list.
 */
#include "game/battle/rules/targets.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

namespace {

bool isAlive(const ModelDevil* unit) { return !unit->IsDead(); }
bool isDead(const ModelDevil* unit) { return unit->IsDead(); }

template <class Match>
ModelDevil* rollOne(const ModelGroup& side, Match match) {
    return side.getUnitByIndex(side.battle().random.selectRandom(side.units(), match));
}

// The first living unit of which this is the lowest.
template <class Value>
ModelDevil* selectLowest(const ModelGroup& side, Value value) {
    ModelDevil* lowest = nullptr;
    for (ModelDevil* unit : side)
        if (!unit->IsDead() && (!lowest || value(*unit) < value(*lowest))) lowest = unit;
    return lowest;
}

enum class Whom { One, All, Random, Self };
enum class Rolled { Never, OnEnemies, Always };  // whether the battle's dice count the hits on random targets
struct Aim {
    bool own;
    Whom whom;
};
// By TARGET_TYPE_...
constexpr Aim aims[] = {{false, Whom::One}, {false, Whom::All},   {false, Whom::Random}, {true, Whom::One},
                        {true, Whom::All},  {true, Whom::Random}, {true, Whom::Self}};

// One picks the unit of a side when the skill is for one.
template <class PickOne>
void aimSkill(Action& action, const Skill& skill, const ModelGroup& own, const ModelGroup& opposite, PickOne one,
              bool canRevive = true, Rolled hitsRolled = Rolled::Never) {
    const auto& active = *skill.active;
    if (active.target >= std::size(aims)) return action.clearTargets();
    const auto [isOwn, whom] = aims[active.target];
    const ModelGroup& side = isOwn ? own : opposite;
    // Dead units are aimed at only on the own side, by a reviving skill, and when the caller
    // allows it. For a single target this flag has no effect, as the callback decides.
    const bool dead = isOwn && canRevive && active.IsRessurect();
    GameManager& battle = action.battle();
    switch (whom) {
        case Whom::One:
            return action.setTarget(one(side));
        case Whom::All:
            return selectAll(action, side, dead);
        case Whom::Random: {
            // Either way the count lies between hit_min and hit_max; only the source of the number
            // differs, battle.random or battle.chance.
            const bool isRolled = hitsRolled == Rolled::Always || (hitsRolled == Rolled::OnEnemies && !isOwn);
            const int hits = isRolled ? battle.random.Range(active.hit_min, active.hit_max + 1)
                                      : battle.chance.range(active.hit_min, active.hit_max + 1);
            return selectRandom(action, side, hits, dead);
        }
        case Whom::Self:
            return action.setTarget(action.Unit());
    }
}

}  // namespace

ModelDevil* selectOne(const ModelGroup& side) {
    // Negated, so the lowest value belongs to the unit with the most HP: of 300 and 500, -500 is
    // lower.
    return selectLowest(side, [](const ModelDevil& unit) { return -unit.HP(); });
}

ModelDevil* selectOneRandom(const ModelGroup& side) { return rollOne(side, isAlive); }

ModelDevil* selectOneLowestHP(const ModelGroup& side) {
    return selectLowest(side, [](const ModelDevil& unit) { return unit.HP(); });
}

ModelDevil* selectOneWeakPoint(const ModelGroup& side, int attribute) {
    const auto isWeak = [attribute](const ModelDevil* unit) {
        return !unit->IsDead() && unit->Resist.has(Resistance::Weak, attribute);
    };
    // Without a bit outside All there is no weakness to look for, and the choice is random at
    // once.
    ModelDevil* weak = attribute & ~Game::Attribute::All ? rollOne(side, isWeak) : nullptr;
    return weak ? weak : selectOneRandom(side);
}

ModelDevil* selectOneRestore(const ModelGroup& side, const Skill& skill) {
    const auto& active = *skill.active;
    if (!active.heal) return selectOneRandom(side);
    ModelDevil* unit = nullptr;
    if (active.IsRessurect()) {
        unit = rollOne(side, isDead);
    } else {
        // The first ailment in this order that the skill can cure decides whom to look for. A cure
        // for both Poison and Curse looks for a poisoned unit. The order differs from the enum:
        // Infirmity comes before Curse.
        const Status order[] = {Status::Poison, Status::Bind,      Status::Charm,
                                Status::Close,  Status::Infirmity, Status::Curse};
        const auto cured =
            std::ranges::find_if(order, [&](Status ailment) { return StatusRules::find(ailment)->taken(active) != 0; });
        unit = cured == std::end(order)
                   ? selectLowest(side, [](const ModelDevil& unit) { return unit.HPPerdecemmille(); })
                   : rollOne(side, [ailment = *cured](const ModelDevil* unit) { return unit->has(ailment); });
    }
    // Reached without a unit when nobody is dead or nobody has the ailment; the skill then goes to
    // a random living one.
    return unit ? unit : selectOneRandom(side);
}

void selectAll(Action& action, const ModelGroup& side, bool dead) {
    action.clearTargets();
    for (ModelDevil* unit : side)
        if (unit->IsDead() == dead) action.addTarget(unit);
}

// Dead targets are picked in one draw for the whole count. Living ones are drawn anew for each
// hit, so one unit can be hit several times.
void selectRandom(Action& action, const ModelGroup& side, int count, bool dead) {
    GameManager& battle = action.battle();
    action.clearTargets();
    if (dead) {
        for (const int place : battle.random.selectMultipleRandom(count, side.units(), isDead))
            action.addTarget(side.getUnitByIndex(place));
        return;
    }
    const int living = side.LiveCount();
    for (int i = 0; i < count && living > 0; ++i) {
        int before = battle.chance.range(0, living);
        // before counts down over living units only, as && skips the decrement for dead ones. With
        // A dead, B and C alive and before at 1, B lowers it to 0 and C is taken. The result is
        // used without a test for the end, so LiveCount must agree with isAlive.
        const auto unit =
            std::ranges::find_if(side.units(), [&](const ModelDevil* unit) { return isAlive(unit) && before-- == 0; });
        action.addTarget(*unit);
    }
}

void selectTarget(Action& action, int targetIndex, const ModelGroup& part, const ModelGroup& opposite,
                  bool isByPoints) {
    const auto one = [&](const ModelGroup& side) {
        // A negative index means that no target was chosen, and the living unit with the most HP
        // is taken.
        return targetIndex < 0 ? selectOne(side) : side.getUnitByIndex(targetIndex);
    };
    if (const Skill* skill = action.command.usedSkill())
        aimSkill(action, *skill, part, opposite, one, true, isByPoints ? Rolled::Always : Rolled::OnEnemies);
    else
        action.setTarget(one(opposite));
}

void selectTargetCharmed(Action& action, const ModelGroup& part, const ModelGroup& opposite) {
    if (const Skill* skill = action.command.usedSkill())
        aimSkill(action, *skill, opposite, part, selectOneRandom, false);
    else
        action.setTarget(selectOneRandom(part));
}

void selectSkillTarget(Action& action, const Skill& skill, ModelDevil* unit, const ModelGroup& own,
                       const ModelGroup& opposite) {
    const auto one = [&](const ModelGroup& side) {
        // Sides are told apart by address, so own has to reach this point as the same object and
        // not as a copy.
        if (&side == &own) return selectOneRestore(side, skill);
        // Without a unit there is no target preference to read, so the choice is random.
        switch (unit ? unit->Data().tgt_type : AI_TARGET_TYPE_RANDOM) {
            case AI_TARGET_TYPE_WEEKNESS:
                return selectOneWeakPoint(side, skill.active->attr);
            case AI_TARGET_TYPE_HP_LOWER:
                return selectOneLowestHP(side);
            default:
                return selectOneRandom(side);
        }
    };
    if (skill.active->IsTargetOwn())
        action.setTarget(unit ? unit : one(own));
    else
        aimSkill(action, skill, own, opposite, one);
}

}  // namespace Ashgrove::Scenes::Battle
