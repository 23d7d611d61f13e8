#pragma once

#include <memory>
#include <unordered_set>
#include <vector>

#include "game/battle/rules/Status.h"
#include "game/http/battle/records.h"
#include "game/http/item/records.h"

namespace Ashgrove::Scenes::Battle {

// The master data that a battle uses. Its rows last as long as the battle; none is there for a number that no row has.
class Master {
public:
    const Http::Devil::SCBD& findDevil(int id);  // one without a name when there is none
    const Skill* findSkill(int id);
    const Skill* findActiveSkill(int id);
    const SummonerSkill* findSummonerSkill(int id);
    const Http::Item::SCBD* findItem(int id);
    // How computer players of this type (of a kind of devil) weigh what an action does.
    const Http::Battle::SCAIPointTable* findPointTable(int aiType);
    // The chances that an ailment ends, turn by turn.
    Http::Array<int> findBadStatusRates(Status ailment) const;
    // The skill that follows another by itself: never one that aims at a single unit, and without an attribute.
    const Skill* GetChainSkill(const Skill& skill);

private:
    template <class Row>
    const Row* keep(const std::shared_ptr<const Row>& row);

    std::unordered_set<std::shared_ptr<const void>> rows_;
    std::vector<std::unique_ptr<const Skill>> chained_;
};

}  // namespace Ashgrove::Scenes::Battle
