/*
 * Finds which devils can pass on a skill, what that costs in points and why a slot, skill or
 * material is refused. forEachCarried defines what a devil carries, and the material lists, the
 * skill list and the counts in Carriers all rest on it, so they agree with each other. A slot can
 * be used in two ways, to inherit a new skill or to raise the one it holds, and refuseSlot refuses
 * it only when both fail.
 */
#include "game/features/growth/learning.h"

#include <unordered_set>

#include "game/http/master/master.h"

namespace Ashgrove::Game::Growth::Learning {
namespace {

using Common::Context::FindDevilSkill;

// A devil that has learned what its kind passes on carries that skill once.
void forEachCarried(const SCDevil& devil, const auto& visit) {
    // Visits the skill that the kind passes on, then those in slots that the kind marks with
    // is_learn. Without a known kind nothing is visited.
    const auto& kind = devil.BD();
    if (!kind) return;
    if (kind->skl_learn_only != 0) visit(kind->skl_learn_only);
    // The two lists may differ in length, and slots are compared by place, so the shorter one sets
    // the end.
    for (size_t i = 0; i < std::min(kind->skl.size(), devil.skl.size()); ++i) {
        if (!kind->skl[i] || !kind->skl[i]->is_learn || !devil.skl[i]) continue;
        if (const int id = devil.skl[i]->id; id != 0 && id != kind->skl_learn_only) visit(id);
    }
}

int timesCarried(const SCDevil& devil, int skillId) {
    int times = 0;
    forEachCarried(devil, [&](int id) { times += id == skillId; });
    return times;
}

const Http::DevilSkill::SCSkillLevel* levelsOf(const Skill& skill) {
    return skill.active ? skill.active->skl_lv.get() : nullptr;
}

}  // namespace

bool carries(const SCDevil& devil, int skillId) { return timesCarried(devil, skillId) > 0; }

std::vector<DevilRef> DevilFromSkill(std::span<const DevilRef> devils, const SCDevil& base, int skillId) {
    std::vector<DevilRef> materials;
    // The base is told apart by uniq, so another devil of the same kind can still be its material.
    for (const DevilRef& devil : devils)
        if (devil->uniq != base.uniq && carries(*devil, skillId)) materials.push_back(devil);
    return materials;
}

std::vector<std::shared_ptr<const Skill>> GetSkills(std::span<const DevilRef> devils, const SCDevil& base) {
    std::vector<std::shared_ptr<const Skill>> skills;
    std::unordered_set<int> met;
    for (const DevilRef& devil : devils) {
        if (devil->uniq == base.uniq) continue;
        forEachCarried(*devil, [&](int id) {
            // Noted before the checks, so a skill that can't be inherited is looked up once, not
            // for each of its carriers.
            if (!met.insert(id).second) return;
            if (const auto& skill = FindDevilSkill(id); skill && canInherit(base, *skill)) skills.push_back(skill);
        });
    }
    return skills;
}

Carriers::Carriers(std::span<const DevilRef> box) {
    for (const DevilRef& devil : box) forEachCarried(*devil, [this](int id) { ++numbers_[id]; });
}

bool Carriers::hasMaterial(const SCDevil& base, int skillId) const {
    const auto counted = numbers_.find(skillId);
    // The base is counted in the box too, so its own share must be exceeded. If it carries the
    // skill and one other devil does, 2 > 1 holds; if it is the only carrier, 1 > 1 doesn't.
    return counted != numbers_.end() && counted->second > timesCarried(base, skillId);
}

bool isRankUp(const Devil::SkillSlot& slot, int skillId) { return slot.skill && slot.skill->id == skillId; }

bool canInherit(const SCDevil& base, const Skill& skill) {
    // A cap_pt of 0 marks a skill that can't be inherited.
    return skill.cap_pt > 0 && std::ranges::count(base.skl, skill.id, &Http::DevilSkill::SCSkill::id) == 0;
}

bool isMaxLevel(const Devil::SkillSlot& slot) {
    const auto skill = slot.skill ? FindDevilSkill(slot.skill->id) : nullptr;
    // True for an empty slot or an unknown skill as well, which lets refuseRankUp read slot.skill
    // after this check.
    return !skill || !levelsOf(*skill) || slot.skill->lv >= skill->max_level;
}

int GetSkillPoint(const Devil::SkillSlot& slot, const Skill& skill) {
    // Raising the slot's own skill costs need_point. Any other skill, or one without level data,
    // costs cap_pt.
    return isRankUp(slot, skill.id) && levelsOf(skill) ? levelsOf(skill)->need_point : skill.cap_pt;
}

Refusal refuseInherit(const Devil::SkillSlot& slot) {
    if (slot.isLock) return "learn_because_awaken";
    return slot.isChange ? Refusal() : "learn_select_err_msg_5";
}

Refusal refuseRankUp(const Carriers& carriers, const SCDevil& base, const Devil::SkillSlot& slot) {
    if (slot.isLock) return "learn_because_awaken";
    if (isMaxLevel(slot)) return "learn_select_err_msg_1";
    return carriers.hasMaterial(base, slot.skill->id) ? Refusal() : "learn_select_err_msg_3";
}

Refusal refuseSlot(const Carriers& carriers, const SCDevil& base, const Devil::SkillSlot& slot) {
    // When both ways fail, the reason given is the one against raising; for a locked slot both
    // give the same.
    return refuseInherit(slot) ? refuseRankUp(carriers, base, slot) : Refusal();
}

Refusal refuseSkill(const SCDevil& base, const Skill& skill) {
    return base.spt < skill.cap_pt ? "learn_pnt_not_enough" : Refusal();
}

Refusal refuseBase(const Duties& duties, const SCDevil& entry) {
    return refusalIfAny(duties.refusal(entry, "learn_because_", {Duty::Dungeon}));
}

Refusal refuseMaterial(const Duties& duties, const SCDevil& entry, int pointsLeft) {
    using enum Duty;
    // pointsLeft is what would remain after paying. A locked devil skips this, so that its lock is
    // named as the reason and not the points.
    if (pointsLeft < 0 && !entry.is_lck) return "learn_pnt_not_enough";
    return refusalIfAny(duties.refusal(entry, "learn_because_", {Lock, Dungeon, Defence, Helper}));
}

}  // namespace Ashgrove::Game::Growth::Learning
