#pragma once

#include <memory>

namespace Ashgrove::Scenes::Battle {
class GameManager;
}

namespace Ashgrove::Scenes::Result {

// Tells the screen that a quest was chosen on that its battle is over.
struct Result {};

// The battle that is over, with all that it has counted.
struct Argument {
    static constexpr const char* scene = "Result";
    using Result = Scenes::Result::Result;
    std::shared_ptr<Battle::GameManager> battle;
};

}  // namespace Ashgrove::Scenes::Result
