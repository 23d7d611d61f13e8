/*
 * Pairs each request about the society, its ranks, its exchange and its missions with the reply
 * that answers it. A request names its reply as the second argument of Message and its address in
 * route. Most requests carry nothing of their own; an exchange sends the uniq of what is wanted,
 * and the receipt of a prize sends the id of the mission. Fields listed in NEEDS are the ones a
 * reply can't do without, while the rest keep the defaults given here.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/shop/records.h"
#include "game/http/society/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Society {

// Nothing is listed in NEEDS, so both flags have to make sense at their default of false: no
// prize, no rise.
struct SocietyResponse : Response {
    bool is_clear_mission = false, is_rankup = false;  // a prize waits; the player can rise
    FIELDS_BEFORE(Response, is_clear_mission, is_rankup)
};
struct SocietyRequest : Message<SocietyRequest, SocietyResponse> {
    static constexpr Route route{.url = "Society.do"};
};

struct SocietyRankupResponse : Response {
    int total_fame = 0, current_rank = 0;
    Array<SCSocietyRankup> rank_data;
    FIELDS_BEFORE(Response, total_fame, current_rank, rank_data)
    NEEDS(total_fame, current_rank, rank_data)
};
struct SocietyRankupRequest : Message<SocietyRankupRequest, SocietyRankupResponse> {
    static constexpr Route route{.url = "SocietyRankup.do"};
};

struct SocietyRankupExecResponse : Response {
    int current_rank = 0;
    FIELDS_BEFORE(Response, current_rank)
    NEEDS(current_rank)
};
struct SocietyRankupExecRequest : Message<SocietyRankupExecRequest, SocietyRankupExecResponse> {
    static constexpr Route route{.url = "SocietyRankupExec.do"};
};

struct SocietyExchangeResponse : Response {
    Array<Shop::SCProductItem> exchange_list;
    int fame = 0;
    FIELDS_BEFORE(Response, exchange_list, fame)
    NEEDS(exchange_list, fame)
};
struct SocietyExchangeRequest : Message<SocietyExchangeRequest, SocietyExchangeResponse> {
    static constexpr Route route{.url = "SocietyExchange.do"};
};

using SocietyExchangeExecResponse = SocietyExchangeResponse;
// The answer has the same type as that of SocietyExchangeRequest, so a list and a fame count come
// back after the exchange too, and one handler can serve both.
struct SocietyExchangeExecRequest : Message<SocietyExchangeExecRequest, SocietyExchangeExecResponse> {
    static constexpr Route route{.url = "SocietyExchangeExec.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

struct MissionResponse : Response {
    Array<SCSocietyMission> mission_list;
    // Null unless the reply brings one, as it isn't in NEEDS; test it before reading its id.
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, mission_list, igt)
    NEEDS(mission_list)
};
struct MissionRequest : Message<MissionRequest, MissionResponse> {
    static constexpr Route route{.url = "Mission.do"};
};

// The missions are required here as in MissionResponse; drama_path is optional, and empty by
// default.
struct MissionReceiveResponse : Response {
    Array<SCSocietyMission> mission_list;
    std::string drama_path;  // a story that follows the prize
    FIELDS_BEFORE(Response, mission_list, drama_path)
    NEEDS(mission_list)
};
struct MissionReceiveRequest : Message<MissionReceiveRequest, MissionReceiveResponse> {
    static constexpr Route route{.url = "MissionReceive.do"};
    int id = 0;
    FIELDS(id)
};

}  // namespace Ashgrove::Http::Society
