#pragma once

namespace Ashgrove::Scenes::Society {

// Tells the town that its tutorial has been followed.
struct Result {};

}  // namespace Ashgrove::Scenes::Society
