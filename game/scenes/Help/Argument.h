#pragma once

#include <string>

namespace Ashgrove::Scenes::Help {

struct Argument {
    static constexpr const char* scene = "Help";
    std::string url = {};  // of the page to show
};

}  // namespace Ashgrove::Scenes::Help
