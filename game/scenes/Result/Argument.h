#pragma once

#include <memory>

namespace Ashgrove::Scenes::Battle {
class GameManager;
}

namespace Ashgrove::Scenes::Result {

// The battle that is over, with all that it has counted.
struct Argument {
    static constexpr const char* scene = "Result";
    std::shared_ptr<Battle::GameManager> battle;
};

}  // namespace Ashgrove::Scenes::Result
