/*
 * Tests the dungeon's maps, routes, opening hours and moon without a server. Maps are drawn as
 * text for Plan or rolled as words of flag bits, and their cells are numbered row by row from the
 * top left. Routes are compared with a plain search written here, or with short lists worked out
 * by hand. The time is handed in as an argument, so no clock has to be set.
 */
#include <gmock/gmock.h>

#include <random>

#include "game/features/dungeon/Path.h"
#include "game/features/dungeon/plan.h"
#include "game/features/dungeon/times.h"

using namespace Ashgrove::Game::Dungeon;
using namespace Ashgrove::Http::Dungeon;
using enum Direction;
using testing::ElementsAre;

namespace {

TEST(Grid, LetsThePartyThroughDoorsAndNotThroughWalls) {
    // Cells 0 to 2 lie above 3 to 5. Bars and dashes are walls, the colon and the equals sign are
    // doors, and cell 4 is open to 1, 3 and 5.
    Grid grid = Plan({"+-+-+-+",  //
                      "|S| :!|",  //
                      "+=+ +-+",  //
                      "|     |",  //
                      "+-+-+-+"})
                    .grid;
    EXPECT_FALSE(grid.CanMove(0, East));
    EXPECT_FALSE(grid.CanMove(1, West));
    EXPECT_EQ(grid.GetOpenDirection(4), West);
    const auto door = [&](int pos, Direction way) {
        const auto found = grid.doorway(pos, way).value();
        return std::tuple(found.pos, found.side, found.inout);
    };
    // A door belongs to the cell that has it on its east or south side, so both cells beside it
    // get the same pos and side. What differs is inout, which is true on the way south or west.
    EXPECT_EQ(door(0, South), std::tuple(0, South, true));
    EXPECT_EQ(door(3, North), std::tuple(0, South, false));
    EXPECT_EQ(door(1, East), std::tuple(1, East, false));
    EXPECT_EQ(door(2, West), std::tuple(1, East, true));
    EXPECT_TRUE(grid.IsStraightPass(0) && grid.IsStraightPass(5));
    EXPECT_FALSE(grid.IsStraightPass(4));
    EXPECT_TRUE(grid.IsBattle(2, 0));
    EXPECT_FALSE(grid.IsBattle(2, 1));

    grid.setWord(3, 0);
    EXPECT_FALSE(grid.CanMove(3, West)) << "the rim needs no wall";
    // A wall between 3 and 4 would be the east bit of cell 3, so a west bit on cell 4 blocks
    // nothing.
    grid.SetUnitFlag(4, MapUnitFlag::WWestBit);
    EXPECT_TRUE(grid.CanMove(4, West)) << "only the east and the south side count";
    grid.free_move = true;
    EXPECT_TRUE(grid.CanMove(0, East));
    EXPECT_FALSE(grid.doorway(0, South) || grid.IsBattle(2, 0));
}

// Which of equally short routes is taken shows plainest where each cell keeps a whole one.
std::vector<int> searchWithCopies(const Grid& grid, const Path& path, int from, Path::Goal goal) {
    std::map<int, std::vector<int>> routes{{from, {from}}};
    for (std::deque<int> queue{from}; !queue.empty(); queue.pop_front())
        for (const Direction way : {South, East, West, North}) {
            if (!grid.CanMove(queue.front(), way)) continue;
            const int to = *grid.neighbour(queue.front(), way);
            // A cell is queued once, but its route is written anew whenever a neighbour steps into
            // it. So the last neighbour to do so before the cell's turn decides its route, at
            // equal length.
            if (!routes.contains(to)) queue.push_back(to);
            (routes[to] = routes[queue.front()]).push_back(to);
            // Tested on stepping in, not on leaving the queue. A start that is itself a goal is
            // thus found on the way back from a neighbour, as start, neighbour, start.
            if (path.IsGoal(goal, to)) return routes[to];
        }
    return {};
}

TEST(Path, TakesTheLastOfEquallyShortRoutes) {
    // The fixed seed lets a failing round be repeated.
    std::mt19937 dice(7);
    for (int round = 0; round < 400; ++round) {
        std::vector<int64_t> words(42);
        for (auto& word : words)
            word = (dice() % 4 ? 0 : MapUnitFlag::WEastBit) | (dice() % 4 ? 0 : MapUnitFlag::WSouthBit) |
                   (dice() % 12 ? MapUnitFlag::FootPrint : 0) | (dice() % 30 ? 0 : MapUnitFlag::Stairs);
        const Grid grid(7, 6, words);
        const Path path(grid);
        const int from = int(dice() % 42);
        for (const auto goal : {Path::Goal::FloorGoal, Path::Goal::FootPrint})
            ASSERT_EQ(path.SearchBreadthFirst(from, goal), searchWithCopies(grid, path, from, goal)) << round;
    }
}

TEST(Path, ExploresFirstAndReachesTheGoalPastWhatIsWalledOff) {
    const Grid grid = Plan({"+-+-+-+-+-+",  //
                            "|  S  :B|.|",  //
                            "+-+-+-+-+-+"})
                          .grid;
    // Cell 3 holds the boss behind a door, and no route crosses the wall to 4.
    Path path(grid);
    path.SetReachFlag(1, true);
    EXPECT_THAT(path.CalcPath(1), ElementsAre(2));
    path.SetReachFlag(2, true);
    // Cell 3 is one step away, yet the route goes two steps back to the unexplored 0: the boss
    // waits until the rest has been seen. Routes leave out the cell they start from.
    EXPECT_THAT(path.CalcPath(2), ElementsAre(1, 0));
    path.SetReachFlag(0, true);
    EXPECT_THAT(path.CalcPath(0), ElementsAre(1, 2, 3));
    path.SetReachFlag(3, true);
    EXPECT_THAT(path.CalcPath(2), ElementsAre(1)) << "the player has turned back at the boss";
    EXPECT_THAT(path.CalcPath(4), testing::IsEmpty());

    EXPECT_EQ(path.trail(2, East), East) << "also right beside the goal";
    EXPECT_EQ(path.trail(2, North), std::nullopt);
    EXPECT_EQ(path.StepCountToGoal(4), 0);
}

TEST(Openings, AreOpenStrictlyBetweenTheirTimes) {
    using enum Opening::State;
    const auto hours = [](int from, int to) { return std::make_shared<const SCGDSchedule>(from, 0, to, 0); };
    const auto at = [&](double hour) {
        std::vector<Opening::State> states;
        for (const auto& opening :
             openings({hours(12, 13), hours(18, 19), hours(15, 16)}, 5, int64_t(hour * 3'600'000)))
            states.push_back(opening.state);
        return states;
    };
    EXPECT_THAT(at(11), ElementsAre(Next, Other, Other));
    // At 12 sharp the first opening is no longer next and not yet open.
    EXPECT_THAT(at(12), ElementsAre(Other, Next, Other));
    // While one is open, none is marked as next.
    EXPECT_THAT(at(12.5), ElementsAre(Open, Other, Other));
    EXPECT_THAT(at(20), ElementsAre(Other, Other, Other));

    // One that ends where another begins goes on in that.
    const auto end = [&](const Ashgrove::Http::Array<const SCGDSchedule>& schedule, size_t open) {
        const int64_t hour = 3'600'000;
        return openings(schedule, 23 * hour, 23 * hour).at(open).end / hour;
    };
    EXPECT_EQ(end({hours(22, 24)}, 0), 24);
    // The evening runs on into the next day's 0 to 2, and the end is counted on from the first
    // day: 24 + 2 = 26.
    EXPECT_EQ(end({hours(0, 2), hours(22, 24)}, 1), 26);
    EXPECT_EQ(end({hours(0, 24)}, 0), 0) << "never";
    EXPECT_EQ(end({hours(0, 12), hours(12, 24)}, 1), 0);
}

TEST(Moon, TurnsAtBothEndsAndStopsAtAnAgeWithoutLength) {
    SCMoon moon{.cur = 1, .max = 2, .next = 2, .next_change_ts = 1000};
    for (const int num : {0, 1, 2}) moon.ages.entries().push_back(std::make_shared<SCMoonAge>(num, "", 10));
    std::vector<int> phases;
    // Ages last 10 seconds and run 1, 2, 1, 0, 1, 2, 1, where phase 3 is age 1 on the way down.
    // The last call has three changes to catch up with, at 31, 41 and 51 seconds.
    for (const int64_t now : {999, 1000, 11'000, 21'000, 51'000}) {
        advance(moon, now);
        phases.push_back(phaseOf(moon));
    }
    EXPECT_THAT(phases, ElementsAre(1, 2, 3, 0, 3));
    // Changes that take no time could be caught up with forever, so advance has to give up and
    // return false.
    for (auto& age : moon.ages) age.sec = 0;
    EXPECT_FALSE(advance(moon, 99'000));
}

}  // namespace
