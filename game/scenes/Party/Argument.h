#pragma once

namespace Ashgrove::Scenes::Party {

struct Argument {
    static constexpr const char* scene = "Party";
    bool isBack = false;  // only the parties, and a way back
};

}  // namespace Ashgrove::Scenes::Party
