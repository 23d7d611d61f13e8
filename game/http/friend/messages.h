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

// Asks another player to be a friend.
struct FriendOfferRequest : Message<FriendOfferRequest, Response> {
    static constexpr Route route{.url = "FriendOffer.do"};
    int user_id = 0;
    int route_ = 0;  // FRIEND_OFFER_ROUTE_...
    FIELDS(user_id, route_)
};

}  // namespace Ashgrove::Http::Friend
