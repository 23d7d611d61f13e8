#pragma once

#include <string>

namespace Ashgrove::Scenes::GachaScene {

struct Result {
    int gacha_category = 0;
    std::string use_present_msg;
    bool isUsed = false;  // a lobby is handed the results of all its earlier lives
};

}  // namespace Ashgrove::Scenes::GachaScene
