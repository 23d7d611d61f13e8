#pragma once

namespace Ashgrove::Scenes::Notice {

struct Result {};  // the player has closed the notices

}  // namespace Ashgrove::Scenes::Notice
