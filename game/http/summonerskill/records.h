#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::SummonerSkill {

struct SCBD : SCData {
    std::string desc, desc_s;        // long and short
    int type = 0;                    // SUMMONER_SKILL_TYPE_...
    float param1 = 0, param2 = 0;    // mean what the type says
    int cond_timing_type = 0;        // COND_TIMING_TYPE_...
    int cond_timing_target = 0;      // COND_TIMING_TARGET_...
    int cond_timing_conditions = 0;  // COND_TIMING_CONDITIONS_...
    int skill_id = 0;                // of devils, which it performs as an action
    int8_t disp_type = 0;            // the battle's banner shows it: 1 whenever it acts, 2 at the start
    FIELDS_BEFORE(SCData, desc, desc_s, type, param1, param2, cond_timing_type, cond_timing_target,
                  cond_timing_conditions, skill_id, disp_type)
};

// A skill on a summoner's board.
struct SCSummonerSkillLineup {
    int id = 0;
    bool is_awaken = false;  // opened by awakening
    bool is_learned = false;
    bool is_lock = false;
    bool is_support = false;
    bool exist_up_skill = false;
    int need_point = 0;
    FIELDS(id, is_awaken, is_learned, is_lock, is_support, exist_up_skill, need_point)
};

}  // namespace Ashgrove::Http::SummonerSkill
