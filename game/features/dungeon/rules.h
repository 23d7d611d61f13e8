#pragma once

#include "game/http/dungeon/eventRecords.h"

// What the floors of the gate dungeon do to a run. Client and server each keep the run, and both go by these.
namespace Ashgrove::Game::Dungeon {

using Http::Dungeon::SCFloorContext;

enum class PassiveSkillType { DarkZone, PoisonLv1, PoisonLv2, PoisonInvalid };

// What the living devils of a run can do about its zones.
struct DungeonSkills {
    std::vector<PassiveSkillType> list;  // twice what two of them have
    float reduceDamagePerCent = 0;
};

// The smallest and the greatest number of a stage's floors. None lies between those of an empty stage.
int FloorMin(const Http::Dungeon::SCStage& stage);
int FloorMax(const Http::Dungeon::SCStage& stage);
bool IsRaid(const Http::Dungeon::SCStage& stage);
// The place of the first stage that holds this floor, or the number of stages.
size_t stageIndex(const Http::Dungeon::SCDungeon& dungeon, int floor);
// The deepest floor that the player may choose.
inline int reachedFloor(const Http::Dungeon::SCDungeon& dungeon) {
    return std::min(dungeon.cur_floor, dungeon.open_floor);
}

// Whether there is all that it takes to walk on it.
bool isWhole(const SCFloorContext& run);
// None when the run hasn't got it.
const Http::Party::SCParty* findParty(const SCFloorContext& run, int idx);
std::shared_ptr<Http::Devil::SCDevil> findDevil(const SCFloorContext& run, int64_t uniq);
std::vector<std::shared_ptr<Http::Devil::SCDevil>> devilsOf(const SCFloorContext& run, int party);
// A party that the run hasn't got is dead, too.
bool IsPartyDead(const SCFloorContext& run, int party);
bool PartyAllDead(const SCFloorContext& run);

DungeonSkills GetDungeonSkills(const SCFloorContext& run);
int DevilHPMax(const Http::Devil::SCDevil& devil);

// A damage floor; it leaves everybody 1 HP.
void SetDamage(SCFloorContext& run, int party, int damage_per, float cut);
void healParty(SCFloorContext& run, int party);
void healAll(SCFloorContext& run);
void useHealSpot(SCFloorContext& run);
// What a stamina item refills, by the recover_type of its kind.
enum class Refill { AP = 1, DungeonPoints = 3 };
bool refills(const Http::Prize::SCPrize& prize, Refill what);
// Macca and dungeon points, which may go beyond their maximum.
void pickUp(SCFloorContext& run, const Http::Prize::SCPrize& prize);
void loseDungeonPoints(SCFloorContext& run, int percent);
void applyTrap(SCFloorContext& run, const Http::Dungeon::SCSocialTrapInfo& trap);

}  // namespace Ashgrove::Game::Dungeon
