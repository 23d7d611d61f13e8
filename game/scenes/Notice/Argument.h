#pragma once

#include <string>

namespace Ashgrove::Scenes::Notice {

struct Argument {
    static constexpr const char* scene = "Notice";
    std::string url = {};  // of the page to show
};

}  // namespace Ashgrove::Scenes::Notice
