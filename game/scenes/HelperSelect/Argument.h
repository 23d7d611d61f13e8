#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::HelperSelect {

struct Argument {
    Game::Party::ModelRef model = std::make_shared<Game::Party::Model>();
};

}  // namespace Ashgrove::Scenes::HelperSelect
