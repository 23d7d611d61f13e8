#pragma once

#include "framework/scene/Handover.h"
#include "game/features/devil/devils.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Devil {

// As the argument had them.
struct Result {
    int partyIndex = -1;
    ZORNFW::Scene::Handover arg = {};
};

// The devils to page through. What the player changes, such as a lock, is changed in these very records.
struct Argument {
    static constexpr const char* scene = "Devil";
    using Result = Devil::Result;
    int64_t selected = 0;  // the uniq of the one that is shown first
    Game::Devils devils;
    int partyIndex = -1;  // comes back in the result
    bool mainMenu = true;
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
    bool isUnoperated = false;         // only to look at: no lock, no change of stones
    bool leadsOn = true;               // to its stones and its reviews, which ends a screen below this one
    ZORNFW::Scene::Handover arg = {};  // comes back in the result
};

}  // namespace Ashgrove::Scenes::Devil
