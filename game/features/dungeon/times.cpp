/*
 * Places the schedule's hours on today's date in Japan and tells which opening is running or comes
 * next, and moves the moon's record on to the present. openings needs now and the timeOfDay of
 * that same moment, as their difference is the midnight it counts from. The moon swings between 0
 * and max, and whether next lies below or above cur tells which way it is going.
 */
#include "game/features/dungeon/times.h"

#include "framework/time/UnixTime.h"

namespace Ashgrove::Game::Dungeon {

int64_t timeOfDay(int64_t time) {
    // Converted before the days are cut off, or the day would begin at midnight UTC, which is 9:00
    // in Japan.
    const auto date = ZORNFW::Common::Time::UnixTime::ConvertDateTime(time, ZORNFW::Common::Time::TimeLocale::JST);
    return (date - std::chrono::floor<std::chrono::days>(date)).count();
}

namespace {

// An opening goes on in one that begins where it ends, also tomorrow.
int64_t closingOf(const std::vector<Opening>& today, const Opening& open) {
    constexpr int64_t day = 86'400'000;
    int64_t end = open.end;
    // The list needn't be in order, so it is gone through once per opening to follow a whole
    // chain. From 20:00 to 24:00 with another from 0:00 to 2:00 ends at 26:00.
    for (size_t round = 0; round < today.size(); ++round)
        for (const Opening& next : today)
            if ((end - next.start) % day == 0) end += next.end - next.start;
    // An opening from 0:00 to 24:00 follows on itself and grows past a day, which gives 0.
    return end - open.start <= day ? end : 0;
}

}  // namespace

std::vector<Opening> openings(const Http::Array<const Http::Dungeon::SCGDSchedule>& schedule, int64_t now,
                              int64_t timeOfDay) {
    const auto at = [&](int hour, int minute) { return now - timeOfDay + (hour * int64_t(60) + minute) * 60'000; };
    std::vector<Opening> today;
    bool isFound = false;
    for (const auto& hours : schedule) {
        Opening opening{hours, at(hours.start_hour, hours.start_min), at(hours.end_hour, hours.end_min)};
        if (opening.start < now && now < opening.end)
            opening.state = Opening::State::Open;
        else if (opening.start > now && !isFound)
            opening.state = Opening::State::Next;
        // Once one is open or next, no later one becomes Next.
        isFound |= opening.state != Opening::State::Other;
        today.push_back(opening);
    }
    std::vector<Opening> joined = today;
    // Reads the ends from today, not from joined, so that one already lengthened isn't counted
    // again.
    for (Opening& opening : joined)
        if (opening.state != Opening::State::Other) opening.end = closingOf(today, opening);
    return joined;
}

std::shared_ptr<Http::Dungeon::SCMoonAge> currentAge(const Http::Dungeon::SCMoon& moon) {
    return moon.cur >= 0 && size_t(moon.cur) < moon.ages.size() ? moon.ages[size_t(moon.cur)] : nullptr;
}

const Http::Dungeon::SCMoonEffect* effectOf(const Http::Dungeon::SCMoonAge& age) {
    return age.eff.begin() == age.eff.end() ? nullptr : &*age.eff.begin();
}

// With max 8, cur 3 is phase 3 while the moon grows, and 13 while it wanes with next at 2.
int phaseOf(const Http::Dungeon::SCMoon& moon) { return moon.next < moon.cur ? 2 * moon.max - moon.cur : moon.cur; }

bool advance(Http::Dungeon::SCMoon& moon, int64_t now) {
    bool hasChanged = false;
    while (moon.next_change_ts != 0 && moon.next_change_ts <= now) {
        const auto left = currentAge(moon);
        // Without a positive length the time would never get past now and the loop wouldn't end.
        // The 0 stops further changes.
        if (!left || left->sec <= 0) {
            moon.next_change_ts = 0;
            break;
        }
        moon.next_change_ts += left->sec * int64_t(1000);
        // Turns around at both ends: with max 8, cur 7 and next 8 become 8 and 9, and next is then
        // set to 7. At the bottom, cur 0 gets next 1.
        const int step = moon.next < moon.cur ? -1 : 1;
        moon.cur += step;
        moon.next += step;
        if (moon.next > moon.max)
            moon.next = moon.max - 1;
        else if (moon.next < 0)
            moon.next = 1;
        hasChanged = true;
    }
    return hasChanged;
}

}  // namespace Ashgrove::Game::Dungeon
