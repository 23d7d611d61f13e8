#pragma once

#include <string>

namespace Ashgrove::Scenes::Notice {

struct Model {
    std::string url;  // of the page to open, if anybody asks for one
};

}  // namespace Ashgrove::Scenes::Notice
