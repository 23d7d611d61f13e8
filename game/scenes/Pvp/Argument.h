#pragma once

namespace Ashgrove::Scenes::Pvp {

struct Argument {};

}  // namespace Ashgrove::Scenes::Pvp
