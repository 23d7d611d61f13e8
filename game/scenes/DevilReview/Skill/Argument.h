/*
 * Carries the ranking of skills from the board to the page that lists it.
 */
#pragma once

#include "game/http/devil/reviews.h"

namespace Ashgrove::Scenes::DevilReview::Skill {

struct Argument {
    static constexpr const char* scene = "DevilReview.Skill";
    Http::Array<Http::Devil::SCSkillRank> skills;
};

}  // namespace Ashgrove::Scenes::DevilReview::Skill
