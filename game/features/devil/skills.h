#pragma once

#include "game/features/devil/devils.h"

// Which skills a devil has, and what they make of its resistances.
namespace Ashgrove::Game::Devil {

using SkillRef = std::shared_ptr<const Http::DevilSkill::SCSkill>;

struct SkillSlot {
    SkillRef skill;         // none, or with the id 0, in an empty one
    bool isLock = false;    // until the devil awakens
    bool isChange = false;  // it can take a skill from another devil
    bool isLearn = false;   // its skill can be passed on
};

// As many as both the devil and its kind have.
std::vector<SkillSlot> slotsOf(const SCDevil& devil);
// The same with its archetype's skill in the first slot that awakening opens, also when the record was made of a kind.
std::vector<SkillSlot> slotsWithArchetype(const SCDevil& devil);

// Those that it can use, or with lockSkill all.
std::vector<std::shared_ptr<const Http::DevilSkill::SCBD>> GetSkills(const SCDevil& devil, bool lockSkill);

// The bits of the attributes to which a devil is weak, strong, void, repelling and draining.
using Resistances = std::array<int, 5>;
inline Resistances resistancesOf(const SCDevil& devil) { return {devil.wk, devil.st, devil.av, devil.rp, devil.dr}; }
// Where its passive skills name an attribute, the strongest of them replaces what the record says.
Resistances ApplySkillResist(const SCDevil& devil);

// The attributes that the player knows about, by what a battle has analysed; 0 stands for a devil of their own.
constexpr int allAnalysed = 1 << 30, isAnalysed = int(1u << 31), allKnown = allAnalysed - 1;
int knownAttributes(const SCDevil& devil, int analyzeAttr);

}  // namespace Ashgrove::Game::Devil
