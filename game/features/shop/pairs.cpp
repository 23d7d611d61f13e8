/*
 * Spreads a flat run of goods over lines of two places, hiding the place that an odd number leaves
 * over.
 */
#include "game/features/shop/pairs.h"

#include "game/common/ui/rows.h"

namespace Ashgrove::Game::Shop {

void listInPairs(ZORNFW::uGUI::ReuseScroll& list, int goods, ZORNFW::uGUI::ReuseScroll::Filler fill,
                 bool staysScrolled) {
    list.onStartItem = list.onUpdateItem = [goods, fill](int line, const Ref<Node>& row) {
        int index = 2 * line;
        for (const Ref<Node>& place : row->children()) {
            place->setActive(index >= 0 && index < goods);
            if (place->isActiveSelf()) fill(index, place);
            ++index;
        }
    };
    // Rounds up: 5 goods need 3 lines.
    const size_t lines = size_t(goods + 1) / 2;
    staysScrolled ? updateRows(list, lines) : showRows(list, lines);
}

}  // namespace Ashgrove::Game::Shop
