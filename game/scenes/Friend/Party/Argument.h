#pragma once

#include <string>

namespace Ashgrove::Scenes::Friend::Party {

// Whose party it is.
struct Argument {
    static constexpr const char* scene = "Friend.Party";
    int user_id = 0;
    std::string user_name;
};

}  // namespace Ashgrove::Scenes::Friend::Party
