#pragma once

namespace Ashgrove::Scenes::Pvp {

struct Argument {
    static constexpr const char* scene = "Pvp";
};

}  // namespace Ashgrove::Scenes::Pvp
