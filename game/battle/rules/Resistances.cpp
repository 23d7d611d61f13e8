/*
 * Merges a devil's own resistances with those its passives grant, and records through analyze_
 * what the player has found out. masks_ holds the merged result and kindMasks_ the devil's own, so
 * comparing them shows what the passives changed.
 */
#include "game/battle/rules/Resistances.h"

#include <algorithm>

#include "game/features/devil/Attribute.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

// A later skill counts more than an earlier one; of one skill the resistance counts that protects better.
Resistances::Resistances(const Http::Battle::SCDevil& devil, const UnitSkills& skills, Game::Devil::Analyze* analyze,
                         bool isFakeMode)
    : masks_{devil.wk, devil.st, devil.av, devil.rp, devil.dr}, kindMasks_(masks_), analyze_(analyze) {
    for (const Skill* skill : skills.passive) {
        Masks granted{};
        for (const auto& entry : skill->passive->resist) {
            if (entry.type < ATTRIBUTE_RESISTANCE_WEAK || entry.type > ATTRIBUTE_RESISTANCE_DRAIN) continue;
            const auto place = size_t(entry.type - ATTRIBUTE_RESISTANCE_WEAK);
            const int attr = Game::Attribute::toFlag(entry.attr);
            if (std::any_of(granted.begin() + place + 1, granted.end(), [&](int better) { return better & attr; }))
                continue;
            granted[place] |= attr;
            // Takes the attribute out of all five masks, so a grant replaces even a better
            // resistance. A devil weak to it whose passive grants Drain moves from masks_[0] to
            // masks_[4], while kindMasks_ still says Weak.
            for (int& mask : masks_) mask &= ~attr;
        }
        for (size_t i = 0; i < masks_.size(); ++i) masks_[i] |= granted[i];
    }
    for (int attr = 1; isFakeMode && attr <= 512; attr <<= 1)
        if ((AnalyzeAttr() & attr) && GetResist(attr) != GetOrgResist(attr)) fakeAlz_ |= attr;
}

Resistance Resistances::find(const Masks& masks, int attr) {
    for (size_t i = 0; i < masks.size(); ++i)
        if (masks[i] & attr) return Resistance(1 << i);
    return Resistance::None;
}

bool Resistances::UpdateAnalyze(int attr) {
    if (!analyze_) return false;
    // Only the low 16 bits count as news, though the next line stores all of attr.
    const bool news = (attr & 0xFFFF & ~analyze_->attr) != 0;
    analyze_->attr |= attr;
    fakeAlz_ &= ~attr;
    return news;
}

void Resistances::ClearUnknownInfo() {
    // Without an analyze_ record AnalyzeAttr is 0, so every resistance is forgotten.
    for (Masks* masks : {&masks_, &kindMasks_})
        for (int& mask : *masks) mask &= AnalyzeAttr();
}

}  // namespace Ashgrove::Scenes::Battle
