#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::Facility {

struct Argument {
    static constexpr const char* scene = "Facility";
    bool is_lock_upgrade = false;
    bool is_tutorial = false;       // of the first run
    bool is_tutorial_next = false;  // its last step
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::Facility
