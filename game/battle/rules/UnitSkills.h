#pragma once

#include <array>
#include <vector>

#include "game/battle/rules/ConditionArray.h"
#include "game/http/battle/records.h"

namespace Ashgrove::Scenes::Battle {

// What a devil's skills and magatama give it. That stays the same for the whole battle, so it is worked out once, and
// the trial copies of a unit share it.
struct UnitSkills {
    UnitSkills(GameManager& battle, const Http::Battle::SCDevil& devil, const Http::Devil::SCBD& kind);

    std::vector<const Skill*> raw;      // by slot; none where no such skill is known
    std::vector<const Skill*> usable;   // without those that only an awakened devil has
    std::vector<const Skill*> passive;  // the usable ones with a passive part

    // The slot opens when the devil awakens.
    bool isSkillAwake(int slot) const { return awakeSlots_ >> (slot & 31) & 1; }

    // In percent points.
    int hit = 0, avoid = 0, critical = 0, badStatusHit = 0, badStatusResist = 0, restoration = 0;
    int speed = 0;
    int criticalUp = 0, criticalDown = 0;  // down for who attacks it
    float statusRecover = 0;               // for its ailments to end
    // Against one ailment; whether it can't get it at all.
    std::array<int, 7> avoidBad{};
    std::array<bool, 7> immuneBad{};

    int mpUp = 0;                    // percent of its MP
    int mpCostDec = 0;               // of every skill
    int mpRecoveryInc = 0;           // at each of its turns, by its skills ...
    int mpRecovery = 0;              // ... and by its magatama
    int autoHP = 0, autoMP = 0;      // after each wave: percent of its HP, and MP
    std::vector<Condition> escapes;  // from death
    int barrier = 0;                 // turns of the one that it begins a wave with

    std::vector<const Skill*> counters;  // which may hit back, the strongest first
    int attackAttr = 0;                  // of its plain attack
    // Ignores resistance to an attribute.
    bool canPenatrateAttr(int attr) const { return attr ? (pierced_ & attr) != 0 : pierced_ != 0; }
    // Percent added to damage and healing of an attribute.
    int boost(int attr) const;

private:
    uint32_t awakeSlots_ = 0;
    int pierced_ = 0;
    std::array<int, 9> boost_{};
};

}  // namespace Ashgrove::Scenes::Battle
