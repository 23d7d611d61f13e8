#pragma once

#include "game/http/facility/records.h"
#include "server/Player.h"

// The buildings of a player's town and their levels: content/world/facilities.json.
namespace GameServer {

// By Define::Facility, with its levels and what it makes on the present one. Refuses one that there isn't.
std::shared_ptr<Http::Facility::SCFacility> facilityOf(const Player& player, int id);
Array<Http::Facility::SCFacility> facilitiesOf(const Player& player);

// What its present level is good for: per cent off its prices, or places more in the daily shop and the dispatch.
int facilityBonus(const Player& player, int id);

// Whether the present task's prize can be collected.
bool isDispatchDone(const Player& player);
// Gives the devils and the task what the whole minutes up to now have brought.
void settleErrands(Player& player);
// Takes a devil out that won't come back. What it has done for the task stays.
void leaveDispatch(Player& player, int64_t uniq);

// Whether the market's wheel is still to be spun today.
bool isWheelDue(const Player& player);

// Whether it is time for the lesson that raises the altar, whose next level is a gift until then.
bool isAltarLessonDue(const Player& player);
// Whether it waits because the player has just had another.
bool isAltarLessonPutOff(const Player& player);

// player.state<TownLessons>(): who has just had a lesson gets none of the town's own until another quest or login.
struct TownLessons {
    static constexpr const char* savedAs = "town lessons";
    bool hasHadOne = false;
    bool areWaiting = false;  // from the next visit on, so that the altar's price stays while the player is there
    FIELDS(hasHadOne, areWaiting)
};

// player.state<FacilityStores>(): when each producer's store is full. One that isn't listed is full already.
struct FacilityStores {
    static constexpr const char* savedAs = "facility_stores";
    std::map<int, int64_t> fullAt;
    FIELDS(fullAt)
};

}  // namespace GameServer
