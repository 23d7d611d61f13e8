/*
 * Holds the category and message that a finished draw hands back.
 */
#pragma once

#include <string>

namespace Ashgrove::Scenes::GachaScene {

struct Result {
    int gacha_category = 0;
    std::string use_present_msg;
};

}  // namespace Ashgrove::Scenes::GachaScene
