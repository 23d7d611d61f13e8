#pragma once

#include "game/http/dungeon/floorRecords.h"

// When the gate dungeon is open, and how its moon goes. Times are milliseconds of the game's clock.
namespace Ashgrove::Game::Dungeon {

// One of today's opening hours.
struct Opening {
    enum class State { Open, Next, Other };
    Http::Dungeon::SCGDSchedule hours;
    int64_t start = 0, end = 0;  // the end is 0 for one that goes on day and night
    State state = State::Other;
};

// How long after midnight in Japan a moment is. Devices elsewhere go by that, too, or they would contradict the server.
int64_t timeOfDay(int64_t time);
// In the order of the list; the next one is the first still to come, unless an earlier one is open.
std::vector<Opening> openings(const Http::Array<const Http::Dungeon::SCGDSchedule>& schedule, int64_t now,
                              int64_t timeOfDay);

// None when the moon's record doesn't have it.
std::shared_ptr<Http::Dungeon::SCMoonAge> currentAge(const Http::Dungeon::SCMoon& moon);
// The first; none when the age has no effect.
const Http::Dungeon::SCMoonEffect* effectOf(const Http::Dungeon::SCMoonAge& age);
// From 0, the new moon, over the full one at max, on to the last sliver.
int phaseOf(const Http::Dungeon::SCMoon& moon);
// Makes all changes that are due, and says whether there were any.
bool advance(Http::Dungeon::SCMoon& moon, int64_t now);

}  // namespace Ashgrove::Game::Dungeon
