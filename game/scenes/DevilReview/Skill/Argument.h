#pragma once

#include "game/http/devil/reviews.h"

namespace Ashgrove::Scenes::DevilReview::Skill {

struct Argument {
    Http::Array<Http::Devil::SCSkillRank> skills;
};

}  // namespace Ashgrove::Scenes::DevilReview::Skill
