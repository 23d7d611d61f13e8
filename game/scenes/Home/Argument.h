#pragma once

namespace Ashgrove::Scenes::Home {

struct Argument {
    bool is_after_login = false;
};

}  // namespace Ashgrove::Scenes::Home
