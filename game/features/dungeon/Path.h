#pragma once

#include <array>

#include "game/features/dungeon/Grid.h"

namespace Ashgrove::Game::Dungeon {

// Knows the ways through a floor: where the automatic walk goes next, and which way the trail points. The walls are
// those that the grid had at the start; its goals may change.
class Path {
public:
    enum class Goal { FloorGoal, FootPrint };

    explicit Path(const Grid& grid);

    void SetReachFlag(int pos, bool flag) { reachFlag_[size_t(pos)] = flag; }
    void ClearReachFlag();
    // What is unexplored comes first, then the floor's goal, and then the floor once more.
    Goal DetermineGoal();
    bool IsGoal(Goal goal, int pos) const;
    // From the cell itself to the nearest goal; empty when there is no way.
    std::vector<int> SearchBreadthFirst(int from_pos, Goal goal) const;
    // The cells that the automatic walk takes next; empty when it has nowhere to go.
    std::vector<int> CalcPath(int from_pos);
    // The cells on the way to the floor's goal, with the first and the last; 0 when there is no way.
    int StepCountToGoal(int from_pos) const { return counts_[size_t(from_pos)]; }
    // Along the axis that this direction lies on: which way the goal is nearer. None between two walls.
    std::optional<Direction> trail(int pos, Direction first) const;

private:
    struct Exits {
        std::array<int, 4> cells;
        int count = 0;
        const int* begin() const { return cells.data(); }
        const int* end() const { return cells.data() + count; }
    };

    void countSteps();

    const Grid& grid_;
    std::vector<Exits> graph_;
    std::vector<char> reachFlag_;
    std::vector<int> counts_;
    int goal_pos_ = 0, heal_pos_ = 0;
};

}  // namespace Ashgrove::Game::Dungeon
