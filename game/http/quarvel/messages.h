#pragma once

#include "game/http/Message.h"

namespace Ashgrove::Http::Quarvel {

struct QuarvelInviteResponse : Response {
    std::string invite_url;  // that the player hands to those they invite
    FIELDS_BEFORE(Response, invite_url)
};
struct QuarvelInviteRequest : Message<QuarvelInviteRequest, QuarvelInviteResponse> {
    static constexpr Route route{.url = "quarvel/QuarvelInvite.do"};
};

}  // namespace Ashgrove::Http::Quarvel
