#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::HelperSelect {

struct Argument {
    static constexpr const char* scene = "HelperSelect";
    Game::Party::ModelRef model = std::make_shared<Game::Party::Model>();
};

}  // namespace Ashgrove::Scenes::HelperSelect
