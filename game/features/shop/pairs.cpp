#include "game/features/shop/pairs.h"

#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Shop {

void listInPairs(ZORNFW::uGUI::ReuseScroll& list, int goods, ZORNFW::uGUI::ReuseScroll::Filler fill,
                 bool staysScrolled) {
    const int lines = (goods + 1) / 2;
    list.onStartItem = list.onUpdateItem = [goods, fill](int line, const Ref<Node>& row) {
        int index = 2 * line;
        for (const Ref<Node>& place : row->children()) {
            place->setActive(index >= 0 && index < goods);
            if (place->isActiveSelf()) fill(index, place);
            ++index;
        }
    };
    if (staysScrolled && lines == list.count()) return list.Refresh();
    list.Clear();
    list.ContentRoot()->rect()->setAnchoredPosition({0, 0});
    list.Setup(lines, 0);
}

}  // namespace Ashgrove::Game::Shop
