#pragma once

#include "game/http/activity/messages.h"
#include "game/http/friend/records.h"

namespace Ashgrove::Scenes::PlayerSimple {

struct Result {
    // When the player has reacted
    std::shared_ptr<Http::Activity::ActivitySocialRewardSendResponse> activitySocialRewardSendResponse = {};
    std::shared_ptr<Http::Friend::SCFriend> user_data = {};  // with is_offer after a request
};

// Whose card opens over the present screen.
struct Argument {
    static constexpr const char* scene = "PlayerSimple";
    using Result = PlayerSimple::Result;
    int user_id = 0;
    int route = 0;                                           // FRIEND_OFFER_ROUTE_...: how the viewer has found them
    std::shared_ptr<Http::Friend::SCFriend> user_data = {};  // none: the server is asked

    // What they have just done, to which the viewer can react
    std::string current_text = {};
    int64_t current_text_uniq = 0;
    std::string reaction_text = {};
    bool interactable_reaction_button = false;
    bool is_reaction = false;  // the viewer has done so already
    int reaction_remain = 0;
};

}  // namespace Ashgrove::Scenes::PlayerSimple
