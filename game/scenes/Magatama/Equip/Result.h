#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::Magatama::Equip {

struct Result {
    int64_t uniq = 0;  // the argument's
};

}  // namespace Ashgrove::Scenes::Magatama::Equip
