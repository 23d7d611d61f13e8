#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::Society {

struct Argument {
    static constexpr const char* scene = "Society";
    bool is_tutorial = false;  // of the first run
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::Society
