#pragma once

#include <vector>

#include "game/battle/rules/Status.h"

namespace Ashgrove::Scenes::Battle {

// One status that a unit has.
struct Condition {
    Status type = Status::None;
    // An ailment: the turns it has lasted. Barriers, repel shields and Redia: the turns left. A charge: percent added
    // to the damage. Escape from death: the HP that the unit comes back with.
    int16_t value = 0;
    bool isChantPlayer = false;  // the player's side gave it
    Text::Word name{};           // of the skill that gave it
};

// The statuses of a unit.
class ConditionArray {
public:
    auto begin() const { return conditions_.begin(); }
    auto end() const { return conditions_.end(); }

    const Condition* find(Status type) const;
    bool hasType(Status type) const { return find(type) != nullptr; }

    // Beside others of its type.
    void add(const Condition& condition) { conditions_.push_back(started(condition)); }
    // In place of the one of its type.
    void addUnique(const Condition& condition);
    void remove(Status type);
    void clear() { conditions_.clear(); }
    // Keeps what the unit's passives do for it.
    void clearExceptOthers();

    // A turn of the unit begins: its ailments can end, and Redia runs out. Returns what has ended.
    std::vector<Condition> update(ModelDevil& unit);
    // A side's turn ends: barriers and repel shields that the other side gave run out. Returns what has ended.
    std::vector<Status> updateGoodConditions(bool isPlayerTurn);

private:
    static Condition started(Condition condition);
    // The order changes: the last entry takes the place of one that ends.
    template <class Ends, class Ended>
    void countDown(Ends ends, Ended ended);

    std::vector<Condition> conditions_;
};

}  // namespace Ashgrove::Scenes::Battle
