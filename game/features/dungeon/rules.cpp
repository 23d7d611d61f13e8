/*
 * Works out what floors, traps, heal spots and finds do to the health and dungeon points of a run,
 * and answers questions about its stages and parties. The functions that change something write
 * straight into the SCFloorContext they are given. Those for one party reach its devils through
 * devilsOf, which looks up the party's ids among the devils of the run. Amounts given in percent
 * pass through wholeOf, which clamps them before they become int.
 */
#include "game/features/dungeon/rules.h"

#include <climits>

#include "game/common/numbers/Number.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Dungeon {

namespace {

// Percentages are the server's, so they are kept from leaving the range of whole numbers.
int wholeOf(float value) { return int(std::clamp(value, -1e9f, 1e9f)); }
// Fractions are cut off: 25 percent of 90 is 22.5 and gives 22.
int shareOf(int value, int percent) { return wholeOf(float(percent) / 100 * float(value)); }

// What lies above the limit already stays there.
void raiseUpTo(int& value, int more, int limit) { value = std::max(value, std::min(value + more, limit)); }

// The dead stay at 0, and a negative damage counts as none instead of healing. With 5 HP left, a
// damage of 8 leaves 1.
void hurtLiving(Http::Devil::SCDevil& devil, int damage) {
    if (devil.hp > 0) devil.hp = std::max(1, devil.hp - std::max(damage, 0));
}

const Http::DevilSkill::SCPassive* passiveOf(int skill) {
    const auto& master = Common::Context::FindDevilSkill(skill);
    return master ? master->passive.get() : nullptr;
}

}  // namespace

int FloorMin(const Http::Dungeon::SCStage& stage) {
    int least = INT_MAX;
    for (const auto& floor : stage.floors) least = std::min(least, floor.num);
    return least;
}

int FloorMax(const Http::Dungeon::SCStage& stage) {
    int most = INT_MIN;
    for (const auto& floor : stage.floors) most = std::max(most, floor.num);
    return most;
}

bool IsRaid(const Http::Dungeon::SCStage& stage) {
    return std::any_of(stage.floors.begin(), stage.floors.end(), [](const auto& floor) { return floor.is_raid; });
}

// Goes by the range from FloorMin to FloorMax, both included, and passes over null stages. With
// floors 1 to 5 and 6 to 10, floor 7 gives index 1.
size_t stageIndex(const Http::Dungeon::SCDungeon& dungeon, int floor) {
    size_t index = 0;
    for (; index < dungeon.stages.size(); ++index)
        if (const auto& stage = dungeon.stages[index]; stage && FloorMin(*stage) <= floor && floor <= FloorMax(*stage))
            break;
    return index;
}

bool isWhole(const SCFloorContext& run) {
    if (!run.floor || !run.dungeon || run.party.begin() == run.party.end()) return false;
    const auto& floor = *run.floor;
    // Multiplied in 64 bits, since two large int sizes could overflow. The product must match the
    // number of units, so that a position below it is also a valid index into them.
    const int64_t cells = int64_t(floor.size_x) * floor.size_y;
    return floor.size_x > 0 && cells == int64_t(floor.unit.size()) && run.map_pos >= 0 && run.map_pos < cells &&
           run.map_dir >= 0 && run.map_dir < 4 && stageIndex(*run.dungeon, floor.floor) < run.dungeon->stages.size();
}

// The pointer leads into run.party and is good only as long as that array is left as it is.
const Http::Party::SCParty* findParty(const SCFloorContext& run, int idx) {
    for (const auto& party : run.party)
        if (party.idx == idx) return &party;
    return nullptr;
}

std::shared_ptr<Http::Devil::SCDevil> findDevil(const SCFloorContext& run, int64_t uniq) {
    return run.devils.find(&Http::Devil::SCDevil::uniq, uniq);
}

// Follows the order of the party's own list and leaves out ids that the run has no devil for. An
// unknown party gives an empty list.
std::vector<std::shared_ptr<Http::Devil::SCDevil>> devilsOf(const SCFloorContext& run, int party) {
    std::vector<std::shared_ptr<Http::Devil::SCDevil>> devils;
    if (const auto* found = findParty(run, party))
        for (const int64_t uniq : found->devils)
            if (const auto devil = findDevil(run, uniq)) devils.push_back(devil);
    return devils;
}

bool IsPartyDead(const SCFloorContext& run, int party) {
    return std::ranges::all_of(devilsOf(run, party), [](const auto& devil) { return devil->hp == 0; });
}

bool PartyAllDead(const SCFloorContext& run) {
    return run.devils &&
           std::all_of(run.devils.begin(), run.devils.end(), [](const auto& devil) { return devil.hp == 0; });
}

DungeonSkills GetDungeonSkills(const SCFloorContext& run) {
    // The order has to match PassiveSkillType, because the index of the list that holds a skill is
    // cast to that type below.
    const Http::Array<int> kinds[] = {run.skill_avoid_dark, run.skill_reduce_damage1, run.skill_reduce_damage2,
                                      run.skill_avoid_damage};
    DungeonSkills skills;
    for (const auto& devil : run.devils) {
        const auto& master = Common::Context::FindDevil(devil.id);
        if (devil.hp <= 0 || !master) continue;
        // The two lists are read side by side, so only slots that both have are looked at.
        for (size_t slot = 0; slot < std::min(master->skl.size(), devil.skl.size()); ++slot) {
            // A slot that the master marks is_awake counts only once the devil itself is awakened.
            if (!master->skl[slot] || !devil.skl[slot] || (master->skl[slot]->is_awake && !devil.is_awk)) continue;
            const int id = devil.skl[slot]->id;
            const auto* passive = passiveOf(id);
            if (!passive) continue;
            const auto kind = std::ranges::find_if(
                kinds, [id](const auto& ids) { return std::count(ids.begin(), ids.end(), id) > 0; });
            if (kind != std::end(kinds)) skills.list.push_back(PassiveSkillType(kind - kinds));
            // Cuts of all such skills add up, also for a skill that is in none of the four lists.
            if (passive->gd) skills.reduceDamagePerCent += passive->gd->floor_damage_cut;
        }
    }
    return skills;
}

// Sums the HP percentages of all passive skills first and raises hpmx once: skills of 10 and 5
// make one ratio of 15. Ratios of 0 or less are ignored.
int DevilHPMax(const Http::Devil::SCDevil& devil) {
    int ratio = 0;
    for (const auto& skill : devil.skl)
        if (const auto* passive = passiveOf(skill.id); passive && passive->up && passive->up->hp > 0)
            ratio += passive->up->hp;
    return Utility::Number::upbyRatio(devil.hpmx, ratio);
}

void SetDamage(SCFloorContext& run, int party, int damage_per, float cut) {
    // A cut outside this range, 100 included, means no damage at all.
    if (cut < 0 || cut >= 100) return;
    for (const auto& devil : devilsOf(run, party)) {
        const float damage = float(damage_per) * 0.01f * float(DevilHPMax(*devil));
        // With 200 HP at most, a damage_per of 10 and a cut of 25, the damage is 20 less 5, so 15.
        hurtLiving(*devil, wholeOf(damage + damage * cut * -0.01f));
    }
}

// Doesn't ask whether a devil is alive, so this brings back the dead as well.
void healParty(SCFloorContext& run, int party) {
    for (const auto& devil : devilsOf(run, party)) devil->hp = devil->hptotal;
}

void healAll(SCFloorContext& run) {
    for (auto& devil : run.devils) devil.hp = devil.hptotal;
}

void useHealSpot(SCFloorContext& run) {
    healAll(run);
    // With a dp_max of 150 and a dp_heal_per of 50 it adds 75: 100 points become 150, while 180
    // stay 180.
    raiseUpTo(run.dp, wholeOf(float(run.dp_max) * float(run.dungeon->dp_heal_per) / 100), run.dp_max);
    run.heal_used = true;
}

bool refills(const Http::Prize::SCPrize& prize, Refill what) {
    const auto& item = Common::Context::FindStaminaItem(prize.id);
    return prize.type == Server::Define::Game::PRIZE_TYPE_STAMINA && item && item->recover_type == int(what);
}

void pickUp(SCFloorContext& run, const Http::Prize::SCPrize& prize) {
    if (prize.type == Server::Define::Game::PRIZE_TYPE_ITEM && prize.id == Server::Define::Item::GOLD)
        run.makka += prize.num;
    if (refills(prize, Refill::DungeonPoints)) run.dp += prize.num;
}

void loseDungeonPoints(SCFloorContext& run, int percent) {
    // The share is of the maximum, not of what is left: 25 percent of a dp_max of 200 takes 50,
    // and a run with 30 ends at 0.
    run.dp = std::max(0, run.dp - shareOf(run.dp_max, percent));
}

// Reaches every devil of the run, whichever party it is in. Refreshing happens once for the run,
// outside the loop; healing passes over the dead, and hurting does so through hurtLiving.
void applyTrap(SCFloorContext& run, const Http::Dungeon::SCSocialTrapInfo& trap) {
    if (trap.type == trap.Refreshes) raiseUpTo(run.dp, shareOf(run.dp_max, run.dungeon->trap_good_lv2), run.dp_max);
    for (auto& devil : run.devils) {
        // The share is taken of hpmx, but the limit is hptotal.
        if (trap.type == trap.Heals && devil.hp > 0)
            raiseUpTo(devil.hp, shareOf(devil.hpmx, run.dungeon->trap_good_lv1), devil.hptotal);
        if (trap.type == trap.Hurts) hurtLiving(devil, shareOf(devil.hpmx, trap.hp_dmg_per));
    }
}

}  // namespace Ashgrove::Game::Dungeon
