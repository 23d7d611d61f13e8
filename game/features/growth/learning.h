#pragma once

#include <span>

#include "game/features/devil/skills.h"
#include "game/features/growth/Selection.h"

// Paying skill points and a devil that carries a skill, to inherit that skill or to raise it by a level. A devil
// carries the skill that its kind passes on, and those that it has learned itself.
namespace Ashgrove::Game::Growth::Learning {

using Skill = Http::DevilSkill::SCBD;

bool carries(const SCDevil& devil, int skillId);
// Those of these devils that can be the base's material for a skill, in their order.
std::vector<DevilRef> DevilFromSkill(std::span<const DevilRef> devils, const SCDevil& base, int skillId);
// What the base can inherit from these devils, each skill once, in the order in which they carry them.
std::vector<std::shared_ptr<const Skill>> GetSkills(std::span<const DevilRef> devils, const SCDevil& base);

// How many devils of a box carry each skill, counted once for all bases and slots.
class Carriers {
public:
    explicit Carriers(std::span<const DevilRef> box = {});
    bool hasMaterial(const SCDevil& base, int skillId) const;  // the base is one of the box

private:
    std::unordered_map<int, int> numbers_;
};

bool isRankUp(const Devil::SkillSlot& slot, int skillId);
// Whether the skill can be had at all, and the base hasn't it yet.
bool canInherit(const SCDevil& base, const Skill& skill);
// Also of an empty slot, and of a skill whose levels have no price.
bool isMaxLevel(const Devil::SkillSlot& slot);
int GetSkillPoint(const Devil::SkillSlot& slot, const Skill& skill);

Refusal refuseInherit(const Devil::SkillSlot& slot);
Refusal refuseRankUp(const Carriers& carriers, const SCDevil& base, const Devil::SkillSlot& slot);
// Why neither can be done.
Refusal refuseSlot(const Carriers& carriers, const SCDevil& base, const Devil::SkillSlot& slot);
Refusal refuseSkill(const SCDevil& base, const Skill& skill);  // to inherit
Refusal refuseBase(const Duties& duties, const SCDevil& entry);
Refusal refuseMaterial(const Duties& duties, const SCDevil& entry, int pointsLeft);

}  // namespace Ashgrove::Game::Growth::Learning
