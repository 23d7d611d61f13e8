#pragma once

#include <memory>
#include <vector>

#include "game/battle/rules/Status.h"
#include "game/http/battle/records.h"
#include "game/http/item/records.h"

namespace Ashgrove::Scenes::Battle {

// The master data as it was when the battle began. There is none for a number that no row has.
class Master {
public:
    Master();

    const Http::Devil::SCBD& findDevil(int id) const;  // one without a name when there is none
    const Skill* findSkill(int id) const;
    const Skill* findActiveSkill(int id) const;
    const SummonerSkill* findSummonerSkill(int id) const;
    const Http::Item::SCBD* findItem(int id) const;
    // How computer players of this type (of a kind of devil) weigh what an action does.
    const Http::Battle::SCAIPointTable* findPointTable(int aiType) const;
    // The chances that an ailment ends, turn by turn.
    const Http::Array<int>& findBadStatusRates(Status ailment) const;
    // The skill that follows another by itself: never one that aims at a single unit, and without an attribute.
    const Skill* GetChainSkill(const Skill& skill);

private:
    // Battles in other threads use the same rows: counting who holds each would slow them all down.
    struct Tables;
    std::shared_ptr<const Tables> tables_;
    std::vector<std::unique_ptr<const Skill>> chained_;
};

}  // namespace Ashgrove::Scenes::Battle
