#pragma once

#include "framework/common/Array.h"

namespace Ashgrove::Scenes::Naming {

struct Argument {
    static constexpr const char* scene = "Naming";
    ZORNFW::Common::Array<std::string> rand_names = {};  // for players who can't think of one
};

}  // namespace Ashgrove::Scenes::Naming
