#pragma once

#include "game/http/friend/records.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Http::Map {

// What can be found in an area or dungeon.
struct SCDrop {
    Array<int> dvls;   // kinds of devils
    Array<int> mgtms;  // and of magatama
    Array<Prize::SCPrize> przs;
    std::string desc;
    FIELDS(dvls, mgtms, przs, desc)
};

// An area of the story.
struct SCDungeon : SCDataImage {
    bool is_cur = false;  // where the story stands
    Array<Quest::SCQuestStory> qsts;
    bool is_opn = false, is_new = false;
    int opn_lv = 0;  // the hardest QUEST_LEVEL_... that is open
    std::shared_ptr<SCDrop> drp;
    bool is_add = false;  // has just opened, and the player hasn't seen it happen
    FIELDS_BEFORE(SCDataImage, is_cur, qsts, is_opn, is_new, opn_lv, drp, is_add)
};

struct SCGateDungeon {
    int id = 0;
    bool is_opn = false;
    int64_t stt_ts = 0, end_ts = 0;
    bool is_ply = false;                         // the player is in it
    bool is_mgtm_mx = false, is_crd_mx = false;  // the box of magatama or of devils is full
    FIELDS(id, is_opn, stt_ts, end_ts, is_ply, is_mgtm_mx, is_crd_mx)
};

// A quest to which the player can go back at once: one of the story, or one of a special dungeon.
struct SCQuickQuest {
    int dng_id = 0, sd_id = 0;
    std::shared_ptr<Quest::SCQuestStory> qst;
    std::shared_ptr<Quest::SCQuestSpecialDungeon> qsd;
    FIELDS(dng_id, sd_id, qst, qsd)
};

struct SCQuick {
    std::shared_ptr<SCQuickQuest> story;  // where it goes on
    Array<SCQuickQuest> logs;             // played last
    FIELDS(story, logs)
};

// Another player who walks over the map, and what they say.
struct SCActivity {
    std::shared_ptr<Friend::SCFriend> usr;
    std::string msg, stu;  // stu: how they are doing ...
    int64_t uniq = 0;      // ... and which of their messages that is
    std::string rctn;
    bool is_rctn = false;  // the player can still react
    FIELDS(usr, msg, stu, uniq, rctn, is_rctn)
};

}  // namespace Ashgrove::Http::Map
