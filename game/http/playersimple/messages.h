/*
 * Two requests about a single player, each naming them by user_id. One fetches that player's
 * record, which its reply must contain; the other likes the player and can bring a reward.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/friend/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::PlayerSimple {

struct PlayerSimpleResponse : Response {
    std::shared_ptr<Friend::SCFriend> user_data;
    FIELDS_BEFORE(Response, user_data)
    NEEDS(user_data)
};
struct PlayerSimpleRequest : Message<PlayerSimpleRequest, PlayerSimpleResponse> {
    static constexpr Route route{.url = "PlayerSimple.do", .timeout = 5};
    int user_id = 0;
    FIELDS(user_id)
};

struct LikeItResponse : Response {
    // Not under NEEDS, so it can be null and has to be tested before use.
    std::shared_ptr<Prize::SCPrize> reward;
    FIELDS_BEFORE(Response, reward)
};
struct LikeItRequest : Message<LikeItRequest, LikeItResponse> {
    static constexpr Route route{.url = "LikeIt.do", .timeout = 5};
    int user_id = 0;
    FIELDS(user_id)
};

}  // namespace Ashgrove::Http::PlayerSimple
