/*
 * Lines up a devil's skills with the slots of its kind, and derives from them which skills count
 * and how they alter its resistances. slotsOf does the pairing; slotsWithArchetype and GetSkills
 * start from its result, and ApplySkillResist gets the unlocked skills through GetSkills. The
 * results are computed anew from the record at each call, so they don't follow later changes to
 * the devil.
 */
#include "game/features/devil/skills.h"

#include "game/features/devil/Attribute.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

std::vector<SkillSlot> slotsOf(const SCDevil& devil) {
    std::vector<SkillSlot> slots;
    const auto& kind = devil.BD();
    // Without a kind the loop doesn't run and the list stays empty, which slotsWithArchetype
    // counts on.
    for (size_t i = 0; kind && i < std::min(kind->skl.size(), devil.skl.size()); ++i) {
        const auto slot = kind->skl[i] ? *kind->skl[i] : Http::Devil::SCBDDevilSkill();
        slots.push_back({.skill = devil.skl[i],
                         .isLock = slot.is_awake && !devil.is_awk,
                         .isChange = slot.is_learn,
                         .isLearn = slot.id != 0 && slot.id == kind->skl_learn_only});
    }
    return slots;
}

std::vector<SkillSlot> slotsWithArchetype(const SCDevil& devil) {
    std::vector<SkillSlot> slots = slotsOf(devil);
    // An empty list may mean that there is no kind, so this has to come before BD() is
    // dereferenced.
    if (slots.empty() || devil.arc == 0) return slots;
    const auto& kind = *devil.BD();
    const auto archetype = kind.arches.find(&Http::Devil::SCBDArche::type, devil.arc);
    for (size_t i = 0; archetype && i < slots.size(); ++i) {
        if (!kind.skl[i] || !kind.skl[i]->is_awake) continue;
        const int id = archetype->id;
        // The level carries over from the skill that was there; an empty slot gives level 1.
        slots[i].skill = std::make_shared<Http::DevilSkill::SCSkill>(id, slots[i].skill ? slots[i].skill->lv : 1);
        slots[i].isLearn = id == kind.skl_learn_only;
        break;
    }
    return slots;
}

std::vector<std::shared_ptr<const Http::DevilSkill::SCBD>> GetSkills(const SCDevil& devil, bool lockSkill) {
    std::vector<std::shared_ptr<const Http::DevilSkill::SCBD>> skills;
    for (const SkillSlot& slot : slotsOf(devil))
        if (slot.skill && (lockSkill || !slot.isLock))
            if (const auto& skill = Common::Context::FindDevilSkill(slot.skill->id)) skills.push_back(skill);
    return skills;
}

Resistances ApplySkillResist(const SCDevil& devil) {
    Resistances granted{}, resistances = resistancesOf(devil);
    for (const auto& skill : GetSkills(devil, false)) {
        if (!skill->passive) continue;
        // Types 1 to 5 become the indices 0 to 4; a 0 wraps round to a huge number and fails the
        // bound, as does a type above 5.
        for (const auto& resist : skill->passive->resist)
            if (const auto kind = size_t(resist.type - 1); kind < granted.size())
                granted[kind] |= Attribute::toFlag(resist.attr);
    }
    // Runs from weak to drain, and each step clears its attributes from all kinds first. If skills
    // grant both strong and void for one attribute, the step for void removes the bit that the
    // step for strong has set, so the later kind wins.
    for (size_t kind = 0; kind < granted.size(); ++kind) {
        for (int& attributes : resistances) attributes &= ~granted[kind];
        resistances[kind] |= granted[kind];
    }
    return resistances;
}

int knownAttributes(const SCDevil& devil, int analyzeAttr) {
    const int known = analyzeAttr & allKnown;
    // Once every special resistance has been found, the others are known to be none.
    const bool isAllFound = ((devil.wk | devil.st | devil.av | devil.rp | devil.dr) & ~known) == 0;
    // With weak 0b001 and strong 0b010, an analysis of 0b011 has found both, so everything is
    // known; 0b001 alone yields just that bit.
    return analyzeAttr == 0 || (analyzeAttr & allAnalysed) || isAllFound ? allKnown : known;
}

}  // namespace Ashgrove::Game::Devil
