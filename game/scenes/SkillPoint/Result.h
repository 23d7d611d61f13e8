#pragma once

#include <string>

namespace Ashgrove::Scenes::SkillPoint::SkillPointResult {

// Comes back to the growth hub only when the skill tutorial has got this far; an ordinary feeding has no result.
struct Result {
    enum class Tutorial { SkillPoint, Learn };
    Tutorial tutorialClear = Tutorial::SkillPoint;
    std::string tutorialPrefix = {};
};

}  // namespace Ashgrove::Scenes::SkillPoint::SkillPointResult
