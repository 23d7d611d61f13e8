#pragma once

#include "game/http/magatama/records.h"

namespace Ashgrove::Scenes::MagatamaSimple {

// How the choice between selling and keeping stood when the details were closed.
struct Result {
    bool isSell = false;
};

// The stone whose details open over the present screen.
struct Argument {
    static constexpr const char* scene = "MagatamaSimple";
    using Result = MagatamaSimple::Result;
    std::shared_ptr<Http::Magatama::SCMagatama> mgtm;
    bool isSell = false;         // the player chooses whether to sell or keep it
    bool isDefaultSell = false;  // and that choice begins at selling
};

}  // namespace Ashgrove::Scenes::MagatamaSimple
