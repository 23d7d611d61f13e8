#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Fusion::Devil {

struct Result {
    Game::Devils result_devils;  // the argument's, as they are now
};

// A lock is changed in these very records, so the opener only dresses its icons anew afterwards.
struct Argument {
    static constexpr const char* scene = "Fusion.Devil";
    using Result = Devil::Result;
    int64_t selected = 0;  // the uniq of the one that is shown first
    Game::Devils devils;   // without devil items
};

}  // namespace Ashgrove::Scenes::Fusion::Devil
