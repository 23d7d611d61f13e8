#pragma once

#include "game/scenes/SortFilter/Argument.h"

namespace Ashgrove::Scenes::SortFilter {

// There is none when the player has cancelled.
using Result = Choice;

}  // namespace Ashgrove::Scenes::SortFilter
