#pragma once

#include "game/http/summonerskill/records.h"

namespace Ashgrove::Scenes::SummonerSkillSimple {

struct Argument {
    static constexpr const char* scene = "SummonerSkillSimple";
    std::shared_ptr<const Http::SummonerSkill::SCBD> skill;
    // The board that it is on, which tells whether it is a backup skill.
    Http::Array<Http::SummonerSkill::SCSummonerSkillLineup> lineup = {};
};

}  // namespace Ashgrove::Scenes::SummonerSkillSimple
