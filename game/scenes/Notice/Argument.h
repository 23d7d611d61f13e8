#pragma once

#include <string>

namespace Ashgrove::Scenes::Notice {

struct Result {};  // the player has closed the notices

struct Argument {
    static constexpr const char* scene = "Notice";
    using Result = Notice::Result;
    std::string url = {};  // of the page to show
};

}  // namespace Ashgrove::Scenes::Notice
