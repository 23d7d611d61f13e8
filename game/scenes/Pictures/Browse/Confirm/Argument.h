#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Pictures::Browse::Confirm {

// There is no result: a summon changes the player's tickets and the number of their devils, which all screens share.
struct Argument {
    static constexpr const char* scene = "Pictures.Browse.Confirm";
    Game::DevilRef devil = std::make_shared<Game::SCDevil>();  // in the archetype that is wanted
};

}  // namespace Ashgrove::Scenes::Pictures::Browse::Confirm
