#pragma once

#include <functional>
#include <string>

namespace Ashgrove::Scenes::Battle::GameOver {

struct Argument {
    static constexpr const char* scene = "Battle.GameOver";
    std::function<void()> onRetryBegin;  // the continue is paid, and the party can stand up unseen
    std::function<void(bool)> onResult;  // once, as the scene leaves: whether the battle goes on
    std::string advice;
    bool isGateDungeon = false;
};

}  // namespace Ashgrove::Scenes::Battle::GameOver
