#pragma once

#include "game/features/party/Model.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Edit {

struct Result : Game::Party::Returned {};

// The screen keeps where it stands in here, since a picker or a devil's details end it.
struct Argument {
    static constexpr const char* scene = "Edit";
    using Result = Edit::Result;
    Game::Party::ModelRef model = {};
    int idx = 0;  // the place of the party that is shown
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::Edit
