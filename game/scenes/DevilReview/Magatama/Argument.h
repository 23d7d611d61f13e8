/*
 * Carries the ranking of stone series from the board to the page that lists it.
 */
#pragma once

#include "game/http/devil/reviews.h"

namespace Ashgrove::Scenes::DevilReview::Magatama {

struct Argument {
    static constexpr const char* scene = "DevilReview.Magatama";
    Http::Array<Http::Devil::SCMagatamaRank> mgtms;
};

}  // namespace Ashgrove::Scenes::DevilReview::Magatama
