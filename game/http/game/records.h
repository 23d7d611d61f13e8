#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Game {

// A way to a screen that comes with a banner, a notice or a mission; id is one of Define::Menu.
struct SCTransition : SCData {
    Array<std::string> param;
    FIELDS_BEFORE(SCData, param)
};

// What a tab of the main menu bar shows: 1 home, 2 facility, 3 party, 4 gacha, 5 map.
struct SCMainMenu {
    int id = 0;
    int badge = 0;        // other than 0: there is something new
    std::string overlay;  // only on the map's tab
    FIELDS(id, badge, overlay)
};

}  // namespace Ashgrove::Http::Game
