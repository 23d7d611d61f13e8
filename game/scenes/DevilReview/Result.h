#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::DevilReview {

struct Result {
    int64_t uniq = 0;  // of the argument's devil
};

}  // namespace Ashgrove::Scenes::DevilReview
