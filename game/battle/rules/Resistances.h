#pragma once

#include <array>
#include <bit>
#include <cstdint>

#include "game/battle/rules/UnitSkills.h"
#include "game/features/devil/Analyze.h"

namespace Ashgrove::Scenes::Battle {

// How a unit takes an attribute.
enum class Resistance : uint8_t { None = 0, Weak = 1, Strong = 2, Void = 4, Repel = 8, Drain = 16 };

// How a unit takes every attribute, and what the player knows of it.
class Resistances {
public:
    Resistances() = default;
    // In fake mode, what the player knew of a devil hides what its passives change, until the player sees it again.
    Resistances(const Http::Battle::SCDevil& devil, const UnitSkills& skills, Game::Devil::Analyze* analyze,
                bool isFakeMode);

    bool has(Resistance resistance, int attr) const {
        return (masks_[size_t(std::countr_zero(unsigned(resistance)))] & attr) != 0;
    }
    // To one attribute, with and without what its passives change.
    Resistance GetResist(int attr) const { return find(masks_, attr); }
    Resistance GetOrgResist(int attr) const { return find(kindMasks_, attr); }

    // What the player has found out; none for the devils of friends who come to help.
    const Game::Devil::Analyze* Analyze() const { return analyze_; }
    int AnalyzeAttr() const { return analyze_ ? analyze_->attr : 0; }
    // False when the player knew them all.
    bool UpdateAnalyze(int attr);
    int FakeAnalyze() const { return fakeAlz_; }  // the attributes that are hidden so
    // Forgets what the player hasn't found out, so that a computer player can't know it either.
    void ClearUnknownInfo();

private:
    using Masks = std::array<int, 5>;  // attributes, for each resistance from Weak to Drain

    static Resistance find(const Masks& masks, int attr);

    Masks masks_{}, kindMasks_{};
    Game::Devil::Analyze* analyze_ = nullptr;
    int fakeAlz_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle
