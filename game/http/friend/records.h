#pragma once

#include "game/http/devil/records.h"

namespace Ashgrove::Http::Friend {

// Another player's card.
struct SCFriend {
    int user_id = 0;
    std::string fid;  // the code to search for
    std::string name;
    int summoner_id = 0;
    std::string rank, rank_name;  // the society rank's letters and name
    int lv = 0;
    std::string msg;
    int gender = 0;         // GENDER_...
    int lnc_type = 0;       // LNC_TYPE_...
    bool is_offer = false;  // asked by this player to be friends
    bool is_friend = false;
    std::shared_ptr<Devil::SCDevilSimple> helper;
    int64_t login_ts = 0;
    bool is_new = false;
    FIELDS(user_id, fid, name, summoner_id, rank, rank_name, lv, msg, gender, lnc_type, is_offer, is_friend, helper,
           login_ts, is_new)
};

}  // namespace Ashgrove::Http::Friend
