#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::HelperSelect {

// The model has the new helper. There is none when the player has picked nobody.
struct Result : Game::Party::Returned {};

struct Argument {
    static constexpr const char* scene = "HelperSelect";
    using Result = HelperSelect::Result;
    Game::Party::ModelRef model = std::make_shared<Game::Party::Model>();
};

}  // namespace Ashgrove::Scenes::HelperSelect
