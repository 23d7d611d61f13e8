/*
 * Carries the wish for notices first, which Home clears on reading.
 */
#pragma once

namespace Ashgrove::Scenes::Home {

struct Argument {
    static constexpr const char* scene = "Home";
    bool is_after_login = false;
};

}  // namespace Ashgrove::Scenes::Home
