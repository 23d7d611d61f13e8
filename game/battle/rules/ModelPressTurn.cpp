/*
 * Fills, counts and changes a side's row of icons; lastIconIndex_ remembers where the row ends
 * once every icon is spent.
 */
#include "game/battle/rules/ModelPressTurn.h"

#include <numeric>

namespace Ashgrove::Scenes::Battle {

// Empty, Half and Full are 0, 1 and 2, so a half and two full icons make 5.
int ModelPressTurn::Count() const { return std::accumulate(icons_.begin(), icons_.end(), 0); }

void ModelPressTurn::reset(int emptyCount, int additional) {
    const int total = std::clamp(numInitIcon_ + additional, 0, MaxPressTurnIcon);
    // With 4 initial icons, 1 additional and an emptyCount of 2, places 2 to 4 are full.
    for (int i = 0; i < MaxPressTurnIcon; ++i) icons_[i] = i >= emptyCount && i < total ? Full : Empty;
    lastIconIndex_ = total - 1;
}

bool ModelPressTurn::add() {
    int last = MaxPressTurnIcon - 1;
    while (last >= 0 && icons_[last] == Empty) --last;
    const bool empty = last < 0;
    const int place = (empty ? lastIconIndex_ : last) + 1;
    if (place >= MaxPressTurnIcon) return false;
    icons_[place] = Full;
    if (!empty) ++lastIconIndex_;
    return !empty;
}

bool ModelPressTurn::replaceFirst(Icon from, Icon to) {
    const auto icon = std::find(icons_.begin(), icons_.end(), from);
    if (icon == icons_.end()) return false;
    *icon = to;
    return true;
}

}  // namespace Ashgrove::Scenes::Battle
