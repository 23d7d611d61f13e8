#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::Society {

// Tells the town that its tutorial has been followed.
struct Result {};

struct Argument {
    static constexpr const char* scene = "Society";
    using Result = Society::Result;
    bool is_tutorial = false;  // of the first run
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::Society
