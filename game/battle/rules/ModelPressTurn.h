#pragma once

#include <algorithm>
#include <array>

namespace Ashgrove::Scenes::Battle {

// The icons by which a side acts: its turn lasts while one is left. They are spent from the front, and new ones come
// behind the last.
//
//     [ ][/][x][x][x][ ][ ][ ]    spent, half spent, three full ones, and room for three more
//
class ModelPressTurn {
public:
    static constexpr int MaxPressTurnIcon = 8;
    enum Icon : int { Empty, Half, Full };

    explicit ModelPressTurn(int numIcons) : numInitIcon_(numIcons) {}

    Icon operator[](int place) const { return icons_[place]; }
    // In halves of an icon.
    int Count() const;
    bool isEmpty() const { return Count() == 0; }
    bool hasHalf() const { return std::find(icons_.begin(), icons_.end(), Half) != icons_.end(); }

    // Fills the row for a new turn. The icons of dead units stay empty.
    void reset(int emptyCount, int additional);
    // Spends an icon, a half one first. False when none is left.
    bool dec() { return replaceFirst(Half, Empty) || replaceFirst(Full, Empty); }
    // Spends half an icon, a half one first.
    void decHalfPass() { replaceFirst(Half, Empty) || replaceFirst(Full, Half); }
    void decAll() { icons_.fill(Empty); }
    // False when the row can't grow, and when it was empty.
    bool add();

private:
    bool replaceFirst(Icon from, Icon to);

    int numInitIcon_;
    int lastIconIndex_ = -1;
    std::array<Icon, MaxPressTurnIcon> icons_{};
};

// What an action did to the icons.
struct PressturnConsumeResult {
    int decNum = 0;              // in halves; below 0 when the row grew
    bool bonusTurn = false;      // a full icon was split
    bool isSkillAction = false;  // a skill gave, took or saved icons
    bool isDamage = false;       // icons were lost: a target avoided the action, or a skill took them
};

}  // namespace Ashgrove::Scenes::Battle
