/*
 * Names the Pvp scene and carries the flag it is opened with.
 */
#pragma once

namespace Ashgrove::Scenes::Pvp {

struct Argument {
    static constexpr const char* scene = "Pvp";
    bool isFromBattle = false;
};

}  // namespace Ashgrove::Scenes::Pvp
