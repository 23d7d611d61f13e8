#pragma once

#include <string>

namespace Ashgrove::Scenes::Help {

struct Argument {
    std::string url = {};  // of the page to show
};

}  // namespace Ashgrove::Scenes::Help
