#pragma once

#include "game/http/party/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::DevilSelect {

struct Result {
    std::shared_ptr<Http::Party::SCParty> party;  // as it is now
};

// The slot that a devil of the box is picked for.
struct Argument {
    static constexpr const char* scene = "DevilSelect";
    using Result = DevilSelect::Result;
    int idx = 0;
    std::shared_ptr<Http::Party::SCParty> party = {};
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
    int64_t tutorialPartyDevil = 0;  // that the tutorial has the player pick
    bool isVisibleMenu = true;
};

}  // namespace Ashgrove::Scenes::DevilSelect
