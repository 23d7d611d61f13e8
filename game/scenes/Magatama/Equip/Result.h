#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Magatama::Equip {

struct Result {
    Game::Devils devils;  // those whose stones have changed, each once
    int64_t uniq = 0;     // the argument's
};

}  // namespace Ashgrove::Scenes::Magatama::Equip
