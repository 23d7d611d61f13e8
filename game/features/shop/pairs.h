#pragma once

#include "framework/ugui/ReuseScroll.h"

namespace Ashgrove::Game::Shop {

// Lists goods two to a line, whose children are their places; fill gets a good's number and place. The list begins at
// its top, unless it is to stay scrolled and has as many lines as before.
void listInPairs(ZORNFW::uGUI::ReuseScroll& list, int goods, ZORNFW::uGUI::ReuseScroll::Filler fill,
                 bool staysScrolled = false);

}  // namespace Ashgrove::Game::Shop
