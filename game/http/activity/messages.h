#pragma once

#include "game/http/Message.h"
#include "game/http/prize/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Activity {

// A reaction to what another player says on the map.
struct ActivitySocialRewardSendResponse : Response {
    std::shared_ptr<Prize::SCPrize> reward;
    std::shared_ptr<User::SCResource> resource;
    FIELDS_BEFORE(Response, reward, resource)
};
struct ActivitySocialRewardSendRequest : Message<ActivitySocialRewardSendRequest, ActivitySocialRewardSendResponse> {
    static constexpr Route route{.url = "ActivitySocialRewardSend.do", .timeout = 5};
    int tgt = 0;       // the player
    int64_t uniq = 0;  // what they have said
    FIELDS(tgt, uniq)
};

}  // namespace Ashgrove::Http::Activity
