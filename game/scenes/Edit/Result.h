/*
 * Brings the edited party model back to the screen that asked.
 */
#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::Edit {

struct Result : Game::Party::Returned {};

}  // namespace Ashgrove::Scenes::Edit
