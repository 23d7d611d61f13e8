/*
 * Answers where a party can go on a floor and what a cell holds, from one 64-bit word per cell.
 * Moves and doors go through boundary, which finds the one cell and side that keep what lies
 * between two neighbours. Queries built on meets fall silent under free_move, while Disrupted and
 * GetReachFlag read the words directly.
 */
#include "game/features/dungeon/Grid.h"

#include <algorithm>

namespace Ashgrove::Game::Dungeon {

Grid::Grid(int size_x, int size_y, std::vector<int64_t> words)
    : size_x_(size_x), size_y_(size_y), words_(std::move(words)) {}

std::optional<int> Grid::neighbour(int pos, Direction direction) const {
    // Indexed by Direction, so both follow the order North, East, South, West; y grows to the
    // south.
    static constexpr int east[] = {0, 1, 0, -1}, south[] = {-1, 0, 1, 0};
    const int toX = x(pos) + east[int(direction)], toY = y(pos) + south[int(direction)];
    if (toX < 0 || toY < 0 || toX >= size_x_ || toY >= size_y_) return {};
    return GetMapPosInt(toX, toY);
}

std::optional<Direction> Grid::towards(int from, int toX, int toY) const {
    if (toX != x(from)) return toX > x(from) ? Direction::East : Direction::West;
    if (toY != y(from)) return toY > y(from) ? Direction::South : Direction::North;
    return {};
}

// The western or the northern of two cells keeps the side between them. With five cells to a row,
// going west from 7 gives the east side of 6 with inout true; going east from 6 gives the same
// side with inout false.
std::optional<Grid::Doorway> Grid::boundary(int pos, Direction direction) const {
    const auto other = neighbour(pos, direction);
    if (!other) return {};
    const bool isOwn = direction == Direction::East || direction == Direction::South;
    return Doorway{isOwn ? pos : *other, isOwn ? direction : turned(direction, 2),
                   direction == Direction::West || direction == Direction::South};
}

// The rim stops even a party with free_move, since boundary has no answer there.
bool Grid::CanMove(int pos, Direction direction) const {
    const auto between = boundary(pos, direction);
    return between && !meets(between->pos, MapUnitFlag::wall(between->side));
}

std::optional<Grid::Doorway> Grid::doorway(int pos, Direction direction) const {
    if (!CanMove(pos, direction)) return {};
    const auto between = boundary(pos, direction);
    return meets(between->pos, MapUnitFlag::door(between->side)) ? between : std::nullopt;
}

std::optional<Direction> Grid::GetOpenDirection(int pos) const {
    using enum Direction;
    for (const Direction direction : {West, North, East, South})
        if (CanMove(pos, direction)) return direction;
    return {};
}

// Only a bend or a junction fails; a dead end or a closed cell passes.
bool Grid::IsStraightPass(int pos) const {
    return !runsEastWest(pos) || !(CanMove(pos, Direction::North) || CanMove(pos, Direction::South));
}

bool Grid::IsBattle(int pos, int battle_avoid_step) const {
    return battle_avoid_step <= 0 && meets(pos, MapUnitFlag::Battle);
}

bool Grid::Disrupted() const {
    return std::ranges::all_of(
        words_, [](int64_t word) { return (word & (MapUnitFlag::FootPrint | MapUnitFlag::FloorGoal_Any)) != 0; });
}

std::vector<bool> Grid::GetReachFlag() const {
    std::vector<bool> walked;
    for (const int64_t word : words_) walked.push_back((word & MapUnitFlag::FootPrint) != 0);
    return walked;
}

}  // namespace Ashgrove::Game::Dungeon
