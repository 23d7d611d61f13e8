#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::BattleDevilSelect {

// The model has the changed party.
struct Result : Game::Party::Returned {};

}  // namespace Ashgrove::Scenes::BattleDevilSelect
