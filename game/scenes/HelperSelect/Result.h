#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::HelperSelect {

// The model has the new helper. There is none when the player has picked nobody.
struct Result : Game::Party::Returned {};

}  // namespace Ashgrove::Scenes::HelperSelect
