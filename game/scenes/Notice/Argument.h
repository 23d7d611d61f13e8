#pragma once

#include <string>

namespace Ashgrove::Scenes::Notice {

struct Argument {
    std::string url = {};  // of the page to show
};

}  // namespace Ashgrove::Scenes::Notice
