/*
 * Checks for each devil of the master data that the skills it gets by awakening are of use to it.
 * The test gathers these skills from the awakening slots and the arches, and faultOf compares each
 * with what the devil has, does and withstands without them. The faults are collected as sentences
 * and compared once at the end, so that one run names them all.
 */
#include <gmock/gmock.h>

#include <set>

#include "game/features/devil/Attribute.h"
#include "game/features/devil/skills.h"
#include "game/http/define/Game.h"
#include "game/http/master/master.h"
#include "packer/tables.h"

using namespace Ashgrove;
using namespace Server::Define::Game;
using SkillKind = Http::DevilSkill::SCBD;

namespace {

// What a devil does by itself: the attributes of its blows and healing, and whether it brings ailments.
struct Deeds {
    // Each devil counts as dealing physical blows, even if none of its skills does.
    int attributes = Game::Attribute::Phy;
    bool ails = false;
};
Deeds deedsOf(const Http::Devil::SCBD& kind) {
    Deeds deeds;
    for (const auto& slot : kind.skl) {
        const auto& skill = Common::Context::FindDevilSkill(slot.id);
        // Slots that open by awakening don't count: a skill must not be justified by another that
        // the devil may not have yet.
        if (!skill || !skill->active || slot.is_awake) continue;
        if (skill->active->damage) deeds.attributes |= skill->active->attr;
        if (skill->active->heal) deeds.attributes |= Game::Attribute::Heal;
        deeds.ails |= skill->active->bad != nullptr;
    }
    return deeds;
}

// From a weakness up to draining, by the numbers of ATTRIBUTE_RESISTANCE_..., where none stands in for a weakness.
int protection(const Http::Devil::SCBD& kind, int attribute) {
    // The index is the degree of protection: 0 weak, 1 none, 2 strong, 3 avoid, 4 repel, 5 drain.
    // The 0 in second place matches no attribute and only keeps the numbering.
    const int masks[] = {kind.weak, 0, kind.strong, kind.avoid, kind.repel, kind.drain};
    // From the top down, so that an attribute that stands in several masks counts with its best
    // protection.
    for (int i = 5; i >= 0; --i)
        if (masks[i] & attribute) return i;
    return 1;
}

// An empty answer means that the skill is fine. The first fault found is the only one told.
std::string faultOf(const Http::Devil::SCBD& kind, const SkillKind& skill) {
    for (const auto& slot : kind.skl)
        if (slot.id == skill.id && !slot.is_awake) return "it has that";
    const Deeds deeds = deedsOf(kind);
    // Charging magic is wasted when nothing is left of the attributes after physical blows and
    // healing are masked out.
    if (skill.active && skill.active->good && skill.active->good->charge_mag > 0 &&
        (deeds.attributes & ~(Game::Attribute::Phy | Game::Attribute::Heal)) == 0)
        return "it knows no magic";
    if (!skill.passive) return "";
    for (const auto& resist : skill.passive->resist)
        if (resist.type <= protection(kind, Game::Attribute::toFlag(resist.attr)))
            return "it is protected as well without it";
    for (const auto& boost : skill.passive->boost)
        if ((deeds.attributes & Game::Attribute::toFlag(boost.attr)) == 0) return "it doesn't do what that strengthens";
    if (skill.passive->rate_up && skill.passive->rate_up->status_hit > 0 && !deeds.ails) return "it brings no ailments";
    return "";
}

}  // namespace

// Whichever way a devil awakens, it gains by it.
TEST(AwakeningsTest, GiveWhatTheDevilLacksAndCanUse) {
    Packing::loadMasterData("content");
    std::vector<std::string> faults;
    for (const auto& kind : Common::Context::master().devil) {
        // A set, so a skill that is gained in more than one way is judged and reported once.
        std::set<int> gained;
        for (const auto& slot : kind->skl)
            if (slot.is_awake && slot.id != 0) gained.insert(slot.id);
        for (const auto& archetype : kind->arches) gained.insert(archetype.id);
        for (const int id : gained) {
            const auto& skill = Common::Context::FindDevilSkill(id);
            const std::string fault = skill ? faultOf(*kind, *skill) : "there is no such skill";
            if (!fault.empty()) faults.push_back(kind->name + ", " + std::to_string(id) + ": " + fault);
        }
    }
    EXPECT_THAT(faults, testing::IsEmpty());
}
