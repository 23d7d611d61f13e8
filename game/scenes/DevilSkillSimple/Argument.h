#pragma once

#include <memory>

namespace Ashgrove::Http::DevilSkill {
struct SCSkill;
}

namespace Ashgrove::Scenes::DevilSkillSimple {

// The skill whose details open over the present screen.
struct Argument {
    static constexpr const char* scene = "DevilSkillSimple";
    std::shared_ptr<const Http::DevilSkill::SCSkill> skill;
};

}  // namespace Ashgrove::Scenes::DevilSkillSimple
