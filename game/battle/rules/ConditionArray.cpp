/*
 * Stores a unit's statuses in a flat list and ages them at two moments. update runs for the unit's
 * own turn and handles ailments and Redia, while updateGoodConditions handles shields and barriers
 * at the end of a side's turn. Both hand their rule for ending to countDown, which removes entries
 * and reports them.
 */
#include "game/battle/rules/ConditionArray.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/ModelDevil.h"
#include "game/battle/rules/SkillSummoner.h"

namespace Ashgrove::Scenes::Battle {

using Utility::Number::truncate;

// Points into the vector, so the result does not outlive a change to the list.
const Condition* ConditionArray::find(Status type) const {
    for (const Condition& condition : conditions_)
        if (condition.type == type) return &condition;
    return nullptr;
}

void ConditionArray::addUnique(const Condition& condition) {
    const auto same = std::find_if(begin(), end(), [&](const Condition& c) { return c.type == condition.type; });
    if (same == end()) return add(condition);
    conditions_[same - begin()] = started(condition);
}

void ConditionArray::remove(Status type) {
    // Takes out only the first of its type; others that add() put beside it stay.
    if (const Condition* condition = find(type)) conditions_.erase(begin() + (condition - conditions_.data()));
}

void ConditionArray::clearExceptOthers() {
    std::erase_if(conditions_, [](const Condition& condition) { return endsWithDeath(condition.type); });
}

Condition ConditionArray::started(Condition condition) {
    // An ailment counts up from 0, whatever value the caller gave.
    if (isBadCondition(condition.type)) condition.value = 0;
    return condition;
}

template <class Ends, class Ended>
void ConditionArray::countDown(Ends ends, Ended ended) {
    for (size_t i = 0; i < conditions_.size();) {
        if (!ends(conditions_[i])) {
            ++i;
            continue;
        }
        // Must run before the entry is overwritten. The index then stays put, so the entry moved
        // in from the back gets its one check too.
        ended(conditions_[i]);
        conditions_[i] = conditions_.back();
        conditions_.pop_back();
    }
}

std::vector<Condition> ConditionArray::update(ModelDevil& unit) {
    GameManager& battle = unit.battle();
    const auto& consts = battle.consts;
    ModelSummoner& opposing = battle.model.GetOppGroup(unit).Summoner;

    // By the turns that it has lasted, the last chance holding for all later ones.
    const auto wearsOff = [&](const Condition& ailment) {
        const auto& rates = battle.master.findBadStatusRates(ailment.type);
        if (rates.empty() || ailment.value < 1) return false;
        // With rates of 10, 30 and 60, an ailment in its fifth turn uses 60. An extension of 50
        // halves that to 30, and statusRecover is added after.
        float chance = float(rates[std::min<size_t>(ailment.value, rates.size()) - 1]);
        const float extension = SkillSummoner::BadStatusTurnExt(opposing, ailment.type);
        if (extension > 0) chance = float(truncate(chance * extension / 100));
        return battle.random.LE(chance + unit.skills().statusRecover);
    };
    const auto ends = [&](Condition& condition) {
        switch (condition.type) {
            case Status::Redia:
                return --condition.value < 1;
            case Status::Curse:
                // With a limit of 3, a curse that starts at 0 ends on the third call, without a
                // roll.
                return (condition.value = uint8_t(condition.value + 1)) >= consts.curse_turn_num;
            case Status::Infirmity:
                return (condition.value = uint8_t(condition.value + 1)) >= consts.infirmity_turn_num;
            default:
                if (!isBadCondition(condition.type)) return false;
                condition.value = uint8_t(condition.value + 1);
                return wearsOff(condition);
        }
    };
    std::vector<Condition> ended;
    countDown(ends, [&](const Condition& condition) { ended.push_back(condition); });
    return ended;
}

std::vector<Status> ConditionArray::updateGoodConditions(bool isPlayerTurn) {
    std::vector<Status> ended;
    const auto ends = [&](Condition& condition) {
        const bool counts = condition.type == Status::RepelPhys || condition.type == Status::RepelMagic ||
                            condition.type == Status::Barrier;
        // The decrement comes last, so only a matching entry loses a turn.
        return counts && condition.isChantPlayer != isPlayerTurn && --condition.value <= 0;
    };
    countDown(ends, [&](const Condition& condition) {
        // Several entries of one type can end together, but the type is reported once.
        if (std::find(ended.begin(), ended.end(), condition.type) == ended.end()) ended.push_back(condition.type);
    });
    return ended;
}

}  // namespace Ashgrove::Scenes::Battle
