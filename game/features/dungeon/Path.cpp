/*
 * Plans an automatic walk over a floor: first the cells not yet reached, then the floor's goal,
 * then another round. The constructor turns the grid into a list of exits for each cell and counts
 * the steps to the goal once. CalcPath picks the kind of goal and searches for the nearest cell of
 * that kind, while trail uses the step counts alone.
 */
#include "game/features/dungeon/Path.h"

#include <algorithm>

namespace Ashgrove::Game::Dungeon {

Path::Path(const Grid& grid) : grid_(grid), graph_(size_t(grid.GetMapSize())) {
    using enum Direction;
    for (int pos = 0; pos < grid.GetMapSize(); ++pos) {
        Exits& exits = graph_[size_t(pos)];
        // This order decides between equally short ways in the search, so changing it changes the
        // routes.
        for (const Direction direction : {South, East, West, North})
            if (grid.CanMove(pos, direction)) exits.cells[size_t(exits.count++)] = *grid.neighbour(pos, direction);
        if (grid.has(pos, MapUnitFlag::FloorGoal_Any)) goal_pos_ = pos;
        if (grid.has(pos, MapUnitFlag::HealSpot)) heal_pos_ = pos;
        reachFlag_.push_back(grid.has(pos, MapUnitFlag::FootPrint));
    }
    // Needs the finished graph_, and appends to counts_, so it runs once.
    countSteps();
}

// Spreads out from all goal cells at once. A goal counts 1, its neighbours 2, the next ones 3; 0
// marks a cell that no goal can be reached from.
void Path::countSteps() {
    std::vector<int> queue;
    for (int pos = 0; pos < grid_.GetMapSize(); ++pos) {
        counts_.push_back(IsGoal(Goal::FloorGoal, pos));
        if (counts_.back() != 0) queue.push_back(pos);
    }
    for (size_t next = 0; next < queue.size(); ++next)
        for (const int to : graph_[size_t(queue[next])]) {
            if (counts_[size_t(to)] != 0) continue;
            counts_[size_t(to)] = counts_[size_t(queue[next])] + 1;
            queue.push_back(to);
        }
}

// Begins a new round. The goal and the heal spot stay marked, so that the round doesn't seek them
// out.
void Path::ClearReachFlag() {
    std::ranges::fill(reachFlag_, false);
    SetReachFlag(goal_pos_, true);
    SetReachFlag(heal_pos_, true);
}

// Not a mere query: when everything has been reached, it clears the flags for a new round.
Path::Goal Path::DetermineGoal() {
    for (int pos = 0; pos < int(reachFlag_.size()); ++pos)
        if (pos != goal_pos_ && !reachFlag_[size_t(pos)]) return Goal::FootPrint;
    if (!reachFlag_[size_t(goal_pos_)]) return Goal::FloorGoal;
    ClearReachFlag();
    return Goal::FootPrint;
}

bool Path::IsGoal(Goal goal, int pos) const {
    if (goal == Goal::FootPrint && reachFlag_[size_t(pos)]) return false;
    return grid_.has(pos, MapUnitFlag::FloorGoal_Any) == (goal == Goal::FloorGoal);
}

std::vector<int> Path::SearchBreadthFirst(int from_pos, Goal goal) const {
    // Of equally short ways to a cell the last one counts, so its parent changes as long as it waits in the queue.
    struct Visit {
        int parent = -1;
        int turn = -1;  // its place in the queue
    };
    std::vector<Visit> visits(graph_.size());
    std::vector<int> queue(graph_.size());
    int end = 0;
    queue[0] = from_pos;
    visits[size_t(from_pos)].turn = end++;
    for (int next = 0; next < end; ++next) {
        const int from = queue[size_t(next)];
        for (const int to : graph_[size_t(from)]) {
            Visit& visit = visits[size_t(to)];
            // A cell still waiting in the queue takes the newest parent. The way stays equally
            // short, because neighbours on a grid are never equally far from the start. In a two
            // by two grid walked from 0, cell 3 is found from 2 first, but its parent becomes 1.
            if (visit.turn > next) visit.parent = from;
            if (visit.turn > 0) continue;
            // Tested before the start is skipped, so an unreached start can itself be the goal:
            // the route then goes to a neighbour and back, as 0, 2, 0.
            if (IsGoal(goal, to)) {
                std::vector<int> route{to};
                for (int cell = from; cell >= 0; cell = visits[size_t(cell)].parent) route.push_back(cell);
                std::ranges::reverse(route);
                return route;
            }
            if (visit.turn == 0) continue;
            visit = {from, end};
            queue[size_t(end++)] = to;
        }
    }
    return {};
}

std::vector<int> Path::CalcPath(int from_pos) {
    std::vector<int> route = SearchBreadthFirst(from_pos, DetermineGoal());
    // What is left is walled off. A goal at which the player has turned back waits for another round.
    if (route.empty() && reachFlag_[size_t(goal_pos_)] && IsGoal(Goal::FloorGoal, goal_pos_)) {
        ClearReachFlag();
        route = SearchBreadthFirst(from_pos, Goal::FootPrint);
    }
    if (route.empty()) route = SearchBreadthFirst(from_pos, Goal::FloorGoal);
    // The route begins with the cell the party stands on; the caller gets only the steps to take.
    // It is empty when no goal can be reached.
    if (!route.empty()) route.erase(route.begin());
    return route;
}

// Looks at one open side only, first or else its opposite. If the neighbour there isn't nearer to
// the goal, the answer is the other way, without asking whether that side is open.
std::optional<Direction> Path::trail(int pos, Direction first) const {
    for (const Direction direction : {first, turned(first, 2)})
        if (grid_.CanMove(pos, direction))
            return StepCountToGoal(*grid_.neighbour(pos, direction)) < StepCountToGoal(pos) ? direction
                                                                                            : turned(direction, 2);
    return {};
}

}  // namespace Ashgrove::Game::Dungeon
