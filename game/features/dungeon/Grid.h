#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace Ashgrove::Game::Dungeon {

enum class Direction { North, East, South, West };

// So many quarters to the right.
constexpr Direction turned(Direction direction, int quarters) { return Direction((int(direction) + quarters) & 3); }

// What the word of a cell tells. For walking, a cell owns its east and its south side; the other two only draw the rim.
namespace MapUnitFlag {
constexpr int64_t bit(int number) { return int64_t(1) << number; }
constexpr int64_t DNorthBit = bit(0), DEastBit = bit(1), DSouthBit = bit(2), DWestBit = bit(3);
constexpr int64_t WNorthBit = bit(4), WEastBit = bit(5), WSouthBit = bit(6), WWestBit = bit(7);
constexpr int64_t PillarNE = bit(8), PillarSE = bit(9), PillarSW = bit(10), PillarNW = bit(11);
constexpr int64_t DamageZone_0 = bit(12), DamageZone_1 = bit(13), DamageZone_2 = bit(14);
constexpr int64_t DarkZone = bit(15), WarpZone = bit(16), RotateZone = bit(17);
constexpr int64_t LightSet = bit(18), NormalFloor = bit(19), FootPrint = bit(20);
constexpr int64_t Battle = bit(34), BossRoom = bit(35), Stairs = bit(36), Treasure = bit(37), RaidBoss = bit(38);
constexpr int64_t SocialBattle = bit(39), HealSpot = bit(40), Drop = bit(41), SocialBox = bit(42);
constexpr int64_t SocialTrap = bit(43), Drama = bit(44), InsideRoom = bit(45);

constexpr int64_t Door_Any = DNorthBit | DEastBit | DSouthBit | DWestBit;
constexpr int64_t DamageZone_Any = DamageZone_0 | DamageZone_1 | DamageZone_2;
constexpr int64_t Zone_Any = DamageZone_Any | DarkZone | WarpZone | RotateZone;
constexpr int64_t DungeonEvent_Any = Treasure | HealSpot | Drop;
constexpr int64_t FloorGoal_Any = BossRoom | Stairs;

constexpr int64_t door(Direction side) { return DNorthBit << int(side); }
constexpr int64_t wall(Direction side) { return WNorthBit << int(side); }
}  // namespace MapUnitFlag

// A floor of the gate dungeon as a sheet of squared paper. Cells go by their place in it, row by row from the north
// west.
class Grid {
public:
    // Where a door is: at the east or the south side of a cell.
    struct Doorway {
        int pos;
        Direction side;
        bool inout;  // it is passed to the west or the south
    };

    Grid() = default;
    Grid(int size_x, int size_y, std::vector<int64_t> words);

    int size_x() const { return size_x_; }
    int size_y() const { return size_y_; }
    int GetMapSize() const { return int(words_.size()); }
    bool contains(int pos) const { return pos >= 0 && pos < GetMapSize(); }
    int GetMapPosInt(int x, int y) const { return x + y * size_x_; }
    int x(int pos) const { return pos % size_x_; }
    int y(int pos) const { return pos / size_x_; }

    // None beyond the rim.
    std::optional<int> neighbour(int pos, Direction direction) const;
    // East and west come first; none for the cell itself.
    std::optional<Direction> towards(int from, int x, int y) const;
    bool CanMove(int pos, Direction direction) const;
    std::optional<Doorway> doorway(int pos, Direction direction) const;
    // The first of west, north, east and south.
    std::optional<Direction> GetOpenDirection(int pos) const;
    bool runsEastWest(int pos) const { return CanMove(pos, Direction::West) || CanMove(pos, Direction::East); }
    bool IsStraightPass(int pos) const;

    // Whether the cell has any of these bits.
    bool has(int pos, int64_t bits) const { return (words_[size_t(pos)] & bits) != 0; }
    // The same for zones and events, which leave a party alone that moves freely.
    bool meets(int pos, int64_t bits) const { return !free_move && has(pos, bits); }
    bool IsBattle(int pos, int battle_avoid_step) const;
    // Whether all but its goals has been walked.
    bool Disrupted() const;
    std::vector<bool> GetReachFlag() const;

    const std::vector<int64_t>& GetUnitFlag() const { return words_; }
    int64_t word(int pos) const { return words_[size_t(pos)]; }
    void setWord(int pos, int64_t word) { words_[size_t(pos)] = word; }
    void SetUnitFlag(int pos, int64_t bits) { setWord(pos, word(pos) | bits); }
    void UnsetUnitFlag(int pos, int64_t bits) { setWord(pos, word(pos) & ~bits); }

    bool free_move = false;  // for those who draw floors: through walls, and past all that happens

private:
    std::optional<Doorway> boundary(int pos, Direction direction) const;

    int size_x_ = 0, size_y_ = 0;
    std::vector<int64_t> words_;
};

}  // namespace Ashgrove::Game::Dungeon
