#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/friend/records.h"
#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Friend {

// The player's friends, and the requests that wait for an answer. Each friend is new in one reply only.
struct FriendResponse : Response {
    Array<SCFriend> friend_list;
    Array<SCFriend> requested_list, requesting_list;  // received and sent
    std::string my_fid;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, friend_list, requested_list, requesting_list, my_fid, igt)
    NEEDS(my_fid)
};
struct FriendRequest : Message<FriendRequest, FriendResponse> {
    static constexpr Route route{.url = "Friend.do"};
};

struct FriendSearchResponse : Response {
    Array<SCFriend> search_list;
    FIELDS_BEFORE(Response, search_list)
};
struct FriendSearchRequest : Message<FriendSearchRequest, FriendSearchResponse> {
    static constexpr Route route{.url = "FriendSearch.do"};
    std::string fcode;  // empty for the players whom the server recommends
    FIELDS(fcode)
};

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

// Takes such a request back.
struct FriendOfferDeleteRequest : Message<FriendOfferDeleteRequest, Response> {
    static constexpr Route route{.url = "FriendOfferDelete.do"};
    int user_id = 0;
    FIELDS(user_id)
};

// The two answers to a request that the player has received.
struct FriendAcceptRequest : Message<FriendAcceptRequest, Response> {
    static constexpr Route route{.url = "FriendAccept.do"};
    int user_id = 0;
    FIELDS(user_id)
};
struct FriendRefuseRequest : Message<FriendRefuseRequest, Response> {
    static constexpr Route route{.url = "FriendRefuse.do"};
    int user_id = 0;
    FIELDS(user_id)
};

// Ends a friendship.
struct FriendDeleteRequest : Message<FriendDeleteRequest, Response> {
    static constexpr Route route{.url = "FriendDelete.do"};
    int user_id = 0;
    FIELDS(user_id)
};

}  // namespace Ashgrove::Http::Friend
