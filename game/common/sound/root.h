#pragma once

#include "engine/world/Node.h"

namespace Ashgrove::Sys::Sound {

// The node that carries everything that sounds; it stays when scenes change.
engine::Ref<engine::Node> root();

}  // namespace Ashgrove::Sys::Sound
