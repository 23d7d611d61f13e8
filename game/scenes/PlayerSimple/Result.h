#pragma once

#include "game/http/activity/messages.h"
#include "game/http/friend/records.h"

namespace Ashgrove::Scenes::PlayerSimple {

struct Result {
    // When the player has reacted
    std::shared_ptr<Http::Activity::ActivitySocialRewardSendResponse> activitySocialRewardSendResponse = {};
    std::shared_ptr<Http::Friend::SCFriend> user_data = {};  // with is_offer after a request
};

}  // namespace Ashgrove::Scenes::PlayerSimple
