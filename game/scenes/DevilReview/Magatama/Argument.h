#pragma once

#include "game/http/devil/reviews.h"

namespace Ashgrove::Scenes::DevilReview::Magatama {

struct Argument {
    Http::Array<Http::Devil::SCMagatamaRank> mgtms;
};

}  // namespace Ashgrove::Scenes::DevilReview::Magatama
