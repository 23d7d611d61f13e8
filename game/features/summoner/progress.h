#pragma once

#include <algorithm>
#include <optional>

#include "game/http/summoner/records.h"

namespace Ashgrove::Game::Summoner {

using Http::Summoner::SCSummoner;

inline int expToNextLevel(const SCSummoner& summoner) {
    return summoner.now_lv_exp + summoner.next_lv_exp - summoner.exp;
}

// How full the level's gauge is, from 0 to 1.
inline float levelProgress(const SCSummoner& summoner) {
    if (summoner.next_lv_exp <= 0) return 1;
    return std::clamp(1 - float(expToNextLevel(summoner)) / float(summoner.next_lv_exp), 0.0f, 1.0f);
}

// The first skill of the board that is open and that the points reach for.
inline std::optional<Http::SummonerSkill::SCSummonerSkillLineup> firstLearnable(const SCSummoner& summoner) {
    for (const auto& skill : summoner.lineup)
        if (summoner.CanLearn(skill)) return skill;
    return {};
}

}  // namespace Ashgrove::Game::Summoner
