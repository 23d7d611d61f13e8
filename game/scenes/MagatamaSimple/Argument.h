#pragma once

#include "game/http/magatama/records.h"

namespace Ashgrove::Scenes::MagatamaSimple {

// The stone whose details open over the present screen.
struct Argument {
    static constexpr const char* scene = "MagatamaSimple";
    std::shared_ptr<Http::Magatama::SCMagatama> mgtm;
    bool isSell = false;         // the player chooses whether to sell or keep it
    bool isDefaultSell = false;  // and that choice begins at selling
};

}  // namespace Ashgrove::Scenes::MagatamaSimple
