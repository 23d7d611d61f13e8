#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Http::Friend {

// The party that another player leads.
struct FriendPartyResponse : Response {
    std::shared_ptr<Summoner::SCSummoner> summoner;
    Array<Devil::SCDevil> devils;
    FIELDS_BEFORE(Response, summoner, devils)
};
struct FriendPartyRequest : Message<FriendPartyRequest, FriendPartyResponse> {
    static constexpr Route route{.url = "FriendParty.do"};
    int user_id = 0;
    FIELDS(user_id)
};

}  // namespace Ashgrove::Http::Friend
