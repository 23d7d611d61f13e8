#pragma once

#include "game/http/pictures/messages.h"

namespace Ashgrove::Scenes::Pictures {

// As things stand when the player leaves.
struct Result {
    Http::Array<Http::Pictures::SCPictureDevil> pictures_devil_data;
    int limit_devil_num = 0, have_devil_num = 0;
    int cost_resource = 0;  // the player's tickets
};

}  // namespace Ashgrove::Scenes::Pictures
