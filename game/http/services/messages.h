#pragma once

#include "game/http/Message.h"

// What the publisher's services have to tell the game server.
namespace Ashgrove::Http::Services {

// The player's device, as the offers know it.
struct RegistTolvaneIdRequest : Message<RegistTolvaneIdRequest, Response> {
    static constexpr Route route{.url = "RegistTolvaneId.do", .timeout = 15};
    std::string tolvane_id;
    FIELDS(tolvane_id)
};

// The link by which the player invites others.
struct QuarvelInviteResponse : Response {
    std::string invite_url;
    FIELDS_BEFORE(Response, invite_url)
    NEEDS(invite_url)
};
struct QuarvelInviteRequest : Message<QuarvelInviteRequest, QuarvelInviteResponse> {
    static constexpr Route route{.url = "quarvel/QuarvelInvite.do", .timeout = 15};
};

// Rewards a player for the address by which they have opened the client.
struct RewardResponse : Response {
    int reward_id = 0;
    std::string info_msg;
    bool already_acquired = false;
    FIELDS_BEFORE(Response, reward_id, info_msg, already_acquired)
};
template <class Self>
struct RewardRequest : Message<Self, RewardResponse> {
    std::string url_scheme;  // the whole address
    int platform = 0;
    std::string tolvane_id;
    FIELDS(url_scheme, platform, tolvane_id)
};
struct QuarvelRewardRequest : RewardRequest<QuarvelRewardRequest> {
    static constexpr Route route{.url = "quarvel/QuarvelReward.do", .timeout = 15};
};
struct MireletRewardRequest : RewardRequest<MireletRewardRequest> {
    static constexpr Route route{.url = "mirelet/MireletReward.do", .timeout = 15};
};

}  // namespace Ashgrove::Http::Services
