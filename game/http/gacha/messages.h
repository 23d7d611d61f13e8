/*
 * Pairs each request for drawing devils or trading in pieces with its reply, through Message, and
 * gives it the route it goes to. Gacha.do sends no fields and brings the list; the other three
 * each send an id to act on. Replies add their own fields to those of Response.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/gacha/records.h"
#include "game/http/offer/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Gacha {

struct GachaResponse : Response {
    Array<SCGacha> gachas;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    std::shared_ptr<User::SCUser> usr;
    // igt isn't among the NEEDS, so it can still be null in a reply that is accepted.
    FIELDS_BEFORE(Response, gachas, igt, usr)
    NEEDS(usr)
};
struct GachaRequest : Message<GachaRequest, GachaResponse> {
    static constexpr Route route{.url = "Gacha.do"};
};

struct GachaExecResponse : Response {
    Array<SCGachaExecDevil> devils;
    std::shared_ptr<Offer::SCOffer> offer;
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    std::shared_ptr<User::SCUser> usr;
    std::string use_present_msg;  // when some have gone to the present box
    FIELDS_BEFORE(Response, devils, offer, ofr_gch, usr, use_present_msg)
    NEEDS(devils, usr)
};
struct GachaExecRequest : Message<GachaExecRequest, GachaExecResponse> {
    static constexpr Route route{.url = "GachaExec.do"};
    int id = 0;
    int multi = 0;  // 1: as many as the player can pay for
    FIELDS(id, multi)
};

// Unlike the other three replies, this one has no usr, so it doesn't tell how the player stands
// after the exchange.
struct ExchangeExecResponse : Response {
    std::shared_ptr<Devil::SCDevil> devil;
    FIELDS_BEFORE(Response, devil)
    NEEDS(devil)
};
struct ExchangeExecRequest : Message<ExchangeExecRequest, ExchangeExecResponse> {
    static constexpr Route route{.url = "ExchangeExec.do"};
    int id = 0;
    FIELDS(id)
};

// All pieces of one entry.
struct ExchangeSellResponse : Response {
    std::shared_ptr<User::SCUser> usr;
    FIELDS_BEFORE(Response, usr)
    NEEDS(usr)
};
struct ExchangeSellRequest : Message<ExchangeSellRequest, ExchangeSellResponse> {
    static constexpr Route route{.url = "ExchangeSell.do"};
    int id = 0;
    FIELDS(id)
};

}  // namespace Ashgrove::Http::Gacha
