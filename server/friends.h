#pragma once

#include "server/Player.h"

namespace GameServer {

// Friendships in the making, by the other player's id: `player.state<FriendRequests>()`. Made-up players keep none.
struct FriendRequests {
    static constexpr const char* savedAs = "friend requests";
    std::set<int> received, sent;
    std::set<int> accepted;          // friends whom the player has yet to see in the list
    std::map<int, int64_t> answers;  // when made-up players will have accepted
    int day = 0, daysHere = 0;       // the last on which the player was here, and how many there have been
    std::set<int> askers;            // made-up players who have asked for friendship
    FIELDS(received, sent, accepted, answers, day, daysHere, askers)
};

// Those beside whom no button offers to ask for friendship.
inline bool isFriendOrAsked(const Player& player, int id) {
    return player.friends.contains(id) || player.state<FriendRequests>().sent.contains(id);
}

inline int roomForFriends(const Player& player) { return 20 + player.level / 2; }

}  // namespace GameServer
