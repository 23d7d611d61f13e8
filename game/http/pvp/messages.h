#pragma once

#include "game/http/Message.h"
#include "game/http/party/records.h"
#include "game/http/pvp/lists.h"
#include "game/http/pvp/records.h"
#include "game/http/shop/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Pvp {

// How the player stands in the arena.
struct PvpResponse : Response {
    std::shared_ptr<User::SCUser> user;
    int ranking_point = 0, tier = 0;
    int rank = 0;                 // the place in this season
    int daily_victory_bonus = 0;  // victories of today
    Array<SCReward> reward_list;
    Array<std::string> dialog_mes;  // news, as they are shown
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, user, ranking_point, tier, rank, daily_victory_bonus, reward_list, dialog_mes, igt)
    NEEDS(user)
};
struct PvpRequest : Message<PvpRequest, PvpResponse> {
    static constexpr Route route{.url = "Pvp.do", .timeout = 5};
};

// Those whom the player can fight, of one kind.
template <class Entry>
struct AdversariesResponse : Response {
    Array<Entry> list;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    int event_bonus = 0;  // so many times the coins
    FIELDS_BEFORE(Response, list, igt, event_bonus)
};

struct PvpOpponentGetResponse : AdversariesResponse<SCOpponent> {
    int64_t free_update_time = 0;
    int update_point = 0;         // the CP that a new list costs before that
    bool is_pay_updated = false;  // this one did
    FIELDS_BEFORE(AdversariesResponse, free_update_time, update_point, is_pay_updated)
    NEEDS(free_update_time, update_point)
};
struct PvpOpponentGetRequest : Message<PvpOpponentGetRequest, PvpOpponentGetResponse> {
    static constexpr Route route{.url = "PvpOpponentGet.do", .timeout = 5};
    int is_pay_update = 0;  // 1 for a new list, be it free or not
    FIELDS(is_pay_update)
};

struct PvpRivalGetResponse : AdversariesResponse<SCRival> {};
struct PvpRivalGetRequest : Message<PvpRivalGetRequest, PvpRivalGetResponse> {
    static constexpr Route route{.url = "PvpRivalGet.do", .timeout = 5};
};

struct PvpLogGetResponse : AdversariesResponse<SCLog> {};
struct PvpLogGetRequest : Message<PvpLogGetRequest, PvpLogGetResponse> {
    static constexpr Route route{.url = "PvpLogGet.do", .timeout = 5};
};

struct PvpSeasonRankingGetResponse : Response {
    Array<SCRank> list;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, list, igt)
};
struct PvpSeasonRankingGetRequest : Message<PvpSeasonRankingGetRequest, PvpSeasonRankingGetResponse> {
    static constexpr Route route{.url = "PvpSeasonRankingGet.do", .timeout = 5};
    int start = 0, end = 0;  // the first and the last place
    FIELDS(start, end)
};

// The champions of past seasons.
struct PvpHistoryRankingGetResponse : Response {
    Array<SCRank> list;
    FIELDS_BEFORE(Response, list)
};
struct PvpHistoryRankingGetRequest : Message<PvpHistoryRankingGetRequest, PvpHistoryRankingGetResponse> {
    static constexpr Route route{.url = "PvpHistoryRankingGet.do", .timeout = 5};
};

// An adversary as they are now, in the field of their kind.
struct PvpBriefingResponse : Response {
    std::shared_ptr<SCOpponent> opponent;
    std::shared_ptr<SCLog> log;
    std::shared_ptr<SCRival> rival;
    FIELDS_BEFORE(Response, opponent, log, rival)
    template <class Check>
    bool hasWhatItNeeds(Check check) const {
        return check(opponent) || check(log) || check(rival);
    }
};
struct PvpBriefingRequest : Message<PvpBriefingRequest, PvpBriefingResponse> {
    static constexpr Route route{.url = "PvpBriefing.do", .timeout = 5};
    int user_id = 0;     // 0 for a rival
    int64_t log_id = 0;  // of a revenge
    int rival_id = 0;
    FIELDS(user_id, log_id, rival_id)
};

// The party that other players meet, and all who can go into it.
struct PvpDefensePartyResponse : Response {
    int devil_max = 0;
    Array<Devil::SCDevil> devils;
    Array<Summoner::SCSummoner> summoners;
    std::shared_ptr<Party::SCParty> party;
    FIELDS_BEFORE(Response, devil_max, devils, summoners, party)
    NEEDS(devils, summoners)
};
struct PvpDefensePartyRequest : Message<PvpDefensePartyRequest, PvpDefensePartyResponse> {
    static constexpr Route route{.url = "PvpDefenseParty.do", .timeout = 10};
};

struct PvpDefensePartySetRequest : Message<PvpDefensePartySetRequest, Response> {
    static constexpr Route route{.url = "PvpDefensePartySet.do", .timeout = 5};
    int64_t summoner = 0;  // by their uniq
    Array<int64_t> devil;  // by slot; 0 for an empty one
    FIELDS(summoner, devil)
};

// What the arena's coins can be exchanged for, and how many the player has.
struct PvpExchangeResponse : Response {
    Array<Shop::SCProductItem> item_list;
    int pvp_coin = 0;
    FIELDS_BEFORE(Response, item_list, pvp_coin)
    NEEDS(pvp_coin)
};
struct PvpExchangeRequest : Message<PvpExchangeRequest, PvpExchangeResponse> {
    static constexpr Route route{.url = "PvpExchange.do", .timeout = 5};
};

using PvpExchangeExecResponse = PvpExchangeResponse;
struct PvpExchangeExecRequest : Message<PvpExchangeExecRequest, PvpExchangeExecResponse> {
    static constexpr Route route{.url = "PvpExchangeExec.do", .timeout = 5};
    int64_t uniq = 0;
    FIELDS(uniq)
};

}  // namespace Ashgrove::Http::Pvp
