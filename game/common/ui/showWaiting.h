#pragma once

#include <functional>

#include "game/common/words.h"

namespace Ashgrove::Common::UI {

// Shows that the player has to wait, once this has taken a second.
Routine showWaiting(std::function<bool()> isOver);

}  // namespace Ashgrove::Common::UI
