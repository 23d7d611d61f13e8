#pragma once

#include "game/http/blend/messages.h"

namespace Ashgrove::Scenes::Blend::Confirm {

// Only after a blend.
struct Result {
    Http::Array<Http::Item::SCItem> list;
};

struct Argument {
    static constexpr const char* scene = "Blend.Confirm";
    using Result = Confirm::Result;
    Http::Blend::SCBlendBase recipe;
    int materials = 0, products = 0;  // that the player has
};

}  // namespace Ashgrove::Scenes::Blend::Confirm
