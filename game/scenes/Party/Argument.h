#pragma once

namespace Ashgrove::Scenes::Party {

struct Argument {
    bool isBack = false;  // only the parties, and a way back
};

}  // namespace Ashgrove::Scenes::Party
