#pragma once

#include "game/http/devil/records.h"

namespace Ashgrove::Http::Quest {

// A devil that players take into a quest, and how many of them do.
struct SCUseDevil {
    std::shared_ptr<Devil::SCDevil> dvl;
    float rate = 0;
    FIELDS(dvl, rate)
};

// Something to achieve in a quest's battle.
struct SCMission {
    int id = 0;   // BATTLE_MISSION_TYPE_...
    int val = 0;  // ATTRIBUTE_..., for the types that name one
    FIELDS(id, val)

    std::string desc() const;
};

struct SCMissionReward {
    bool is_empty = false;
    std::shared_ptr<Prize::SCPrize> item;
    FIELDS(is_empty, item)
};

struct SCQuestBase : SCData {
    int ap = 0;    // that it costs
    int ctgr = 0;  // QUEST_CATEGORY_...
    bool is_opn = false, is_new = false, is_clr = false;
    int pty = 0;     // parties that go in, 1 or 2
    int per_ap = 0;  // less AP, while an event runs
    FIELDS_BEFORE(SCData, ap, ctgr, is_opn, is_new, is_clr, pty, per_ap)
};

struct SCQuestStory : SCQuestBase {
    int lv = 0;          // QUEST_LEVEL_...
    bool is_rd = false;  // the player has read its story
    Array<Devil::SCDevilSimple> dvls;
    std::string drm;  // its story
    std::shared_ptr<Prize::SCPrize> rwd;
    bool is_lck = false;  // until a mission is done
    FIELDS_BEFORE(SCQuestBase, lv, is_rd, dvls, drm, rwd, is_lck)
};

struct SCQuestSpecialDungeon : SCQuestBase {
    bool is_evt = false;
    std::shared_ptr<Devil::SCDevilSimple> dvl;
    Array<SCUseDevil> usages;
    int64_t end_ts = 0;
    std::string finder;  // the player who found it
    FIELDS_BEFORE(SCQuestBase, is_evt, dvl, usages, end_ts, finder)
};

struct SCQuestPark : SCQuestBase {
    int level = 0;
    std::shared_ptr<Devil::SCDevilSimple> devil;
    std::shared_ptr<Prize::SCPrize> clear_reward;
    Array<SCUseDevil> use_devils;
    std::shared_ptr<SCMission> park_mis;
    std::shared_ptr<SCMissionReward> park_rwrd;
    FIELDS_BEFORE(SCQuestBase, level, devil, clear_reward, use_devils, park_mis, park_rwrd)
};

}  // namespace Ashgrove::Http::Quest
