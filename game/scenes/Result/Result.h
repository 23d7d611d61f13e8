#pragma once

namespace Ashgrove::Scenes::Result {

// Tells the screen that a quest was chosen on that its battle is over.
struct Result {};

}  // namespace Ashgrove::Scenes::Result
