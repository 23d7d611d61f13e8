#pragma once

#include "framework/ugui/ReuseScroll.h"

namespace Ashgrove::Game::Shop {

// Lists goods from the top, two to a line. A line's children are its two places; fill gets a good's number and place.
void listInPairs(ZORNFW::uGUI::ReuseScroll& list, int goods, ZORNFW::uGUI::ReuseScroll::Filler fill);

}  // namespace Ashgrove::Game::Shop
