#pragma once

#include <string>

namespace Ashgrove::Scenes::Help {

struct Model {
    std::string url;  // of the page to open, if anybody asks for one
};

}  // namespace Ashgrove::Scenes::Help
