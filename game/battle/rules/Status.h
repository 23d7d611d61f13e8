#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "game/battle/rules/Text.h"
#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle {

// What a unit can carry: the six ailments, the good statuses that skills give, and what its own passives do for it.
enum class Status : int16_t {
    None = 0,
    Poison = 1,
    Bind,
    Charm,
    Close,  // its skills are sealed
    Curse,
    Infirmity,
    RepelPhys = 8,
    RepelMagic,
    ChargePhys = 11,
    ChargeMagic,
    ForceCritical,
    Barrier,
    Redia,  // heals at each of its turns
    EscapeFromDeath = 1024,
};

constexpr bool isBadCondition(Status status) { return Status::Poison <= status && status <= Status::Infirmity; }
// Ends when the unit dies, unlike what its passives do for it.
constexpr bool endsWithDeath(Status status) { return status < Status::EscapeFromDeath; }

// Everything that the rules know of one status.
struct StatusRules {
    Status status;
    std::string_view name;  // key of the text tables
    int match;              // COND_TIMING_CONDITIONS_..., for the side of who receives it
    Status replaces;        // ends when this one is given

    using Read = float (*)(const Http::DevilSkill::SCActive& skill);
    Read given;  // an ailment's chance in percent, a good status's strength or turns; 0 when the skill doesn't give it
    Read taken;  // 0 when the skill doesn't end it

    int16_t Http::Battle::SCDevilEnemy::*resist = nullptr;  // to an ailment, in percent
    int Http::Const::SCConst::*turns = nullptr;             // when the skill itself doesn't say how many

    static std::span<const StatusRules> ailments();
    static std::span<const StatusRules> goodStatuses();  // in the order in which a skill gives them
    static const StatusRules* find(Status status);

    // "... is poisoned", or no longer; empty for what passives do.
    static Text changeText(Status status, bool isAdd, Text::Word unit);
};

}  // namespace Ashgrove::Scenes::Battle
