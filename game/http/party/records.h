#pragma once

#include "game/http/friend/records.h"

namespace Ashgrove::Http::Party {

// One of the player's parties.
struct SCParty {
    int idx = 0;            // its number
    int summoner = 0;       // the summoner's id
    Array<int64_t> devils;  // by slot; what is no devil of the player is an empty slot
    bool is_leader = false;
    bool is_gd = false;  // in the gate dungeon now
    FIELDS(idx, summoner, devils, is_leader, is_gd)
};

// Another player who would help in a quest.
struct SCHelper {
    int fame = 0;
    bool is_lock = false;
    std::shared_ptr<Friend::SCFriend> friend_;
    FIELDS(fame, is_lock, friend_)
};

}  // namespace Ashgrove::Http::Party
