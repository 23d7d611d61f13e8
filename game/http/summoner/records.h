#pragma once

#include "game/http/summonerskill/records.h"

namespace Ashgrove::Http::Summoner {

struct SCBD : SCDataImage {
    std::string desc;
    int awaken_skl_p = 0;  // skill points that awakening gives
    std::string hn;        // HN before its text tags are replaced
    int max_lv = 0;
    FIELDS_BEFORE(SCDataImage, desc, awaken_skl_p, hn, max_lv)

    // The name to show, as the player reads it.
    std::string HN() const;
};

// A summoner that a player has, to lead a party.
struct SCSummoner {
    int id = 0;
    int64_t uniq = 0;
    int level = 0;
    int exp = 0;
    int now_lv_exp = 0, next_lv_exp = 0;  // where the level began, and how much it takes
    Array<int> skl;                       // the skills that it has learned
    int skl_p = 0;                        // skill points left
    bool is_awaken = false;
    Array<SummonerSkill::SCSummonerSkillLineup> lineup;
    FIELDS(id, uniq, level, exp, now_lv_exp, next_lv_exp, skl, skl_p, is_awaken, lineup)

    // Whether this skill of the board is open to it, and its points reach for it; and whether any is.
    bool CanLearn(const SummonerSkill::SCSummonerSkillLineup& skill) const {
        return !skill.is_learned && !skill.is_lock && skill.need_point <= skl_p;
    }
    bool CanLearnSkill() const;
};

struct SCSummonerAwakenInfo {
    bool is_lock = false;
    bool is_clear = false;
    bool is_quest = false;               // clear a quest; otherwise something that is counted
    int achv_numer = 0, achv_denom = 0;  // so many of so many
    int dungeon_id = 0, quest_id = 0;
    std::string text;
    FIELDS(is_lock, is_clear, is_quest, achv_numer, achv_denom, dungeon_id, quest_id, text)
};

}  // namespace Ashgrove::Http::Summoner
