#pragma once

#include "engine/world/Component.h"

namespace Ashgrove::Common::UI {

// Marks what stays on the screen when a battle clears it for an animation.
class RefusedEviction : public engine::Component {};

}  // namespace Ashgrove::Common::UI
