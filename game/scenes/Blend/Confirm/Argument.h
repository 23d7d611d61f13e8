#pragma once

#include "game/http/blend/messages.h"

namespace Ashgrove::Scenes::Blend::Confirm {

struct Argument {
    static constexpr const char* scene = "Blend.Confirm";
    Http::Blend::SCBlendBase recipe;
    int materials = 0, products = 0;  // that the player has
};

// Only after a blend.
struct Result {
    Http::Array<Http::Item::SCItem> list;
    int macca = 0;
};

}  // namespace Ashgrove::Scenes::Blend::Confirm
