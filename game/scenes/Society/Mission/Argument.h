#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::Society::Mission {

struct Argument {
    static constexpr const char* scene = "Society.Mission";
    bool is_tutorial = false;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
    int first_tab = 0;
};

struct Result {
    bool is_tutorial_next = false;  // the first run goes on at the headquarters
};

}  // namespace Ashgrove::Scenes::Society::Mission
