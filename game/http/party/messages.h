#pragma once

#include "game/http/Message.h"
#include "game/http/party/records.h"
#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Party {

// The player's parties, and all who can go into them.
struct PartyResponse : Response {
    int devil_max = 0;
    Array<Devil::SCDevil> devils;
    Array<Summoner::SCSummoner> summoners;
    Array<SCParty> parties;
    int64_t helper = 0;  // the devil that the player lends to others
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    int64_t tut_organize_devil = 0;  // the devil that the tutorial puts into a party
    bool is_magatama_max = false, is_card_max = false;
    int limit_type = 0;  // QUEST_SUMMONER_LIMIT_TYPE_...: which summoners may go into the quest
    Array<int> limit_smn_ids;
    FIELDS_BEFORE(Response, devil_max, devils, summoners, parties, helper, igt, tut_organize_devil, is_magatama_max,
                  is_card_max, limit_type, limit_smn_ids)
    NEEDS(devils, summoners, parties)
};
struct PartyRequest : Message<PartyRequest, PartyResponse> {
    static constexpr Route route{.url = "Party.do", .timeout = 10};
    bool edit = false;  // whether the player is about to change them
    int quest_id = 0;   // or to send one into this quest
    FIELDS(edit, quest_id)
};

// Puts a devil into a party's slot, or takes it out.
struct PartySetResponse : Response {
    std::shared_ptr<SCParty> party;
    FIELDS_BEFORE(Response, party)
    NEEDS(party)
};
struct PartySetRequest : Message<PartySetRequest, PartySetResponse> {
    static constexpr Route route{.url = "PartySet.do"};
    int64_t devil = 0;
    int party = 0;
    int idx = 0;  // the slot
    bool is_set = false;
    FIELDS(devil, party, idx, is_set)
};

struct PartyLeaderSetRequest : Message<PartyLeaderSetRequest, Response> {
    static constexpr Route route{.url = "PartyLeaderSet.do"};
    int party = 0;
    FIELDS(party)
};

// The players who would help in a quest.
struct HelperResponse : Response {
    Array<SCHelper> helpers;
    int helper_max = 0;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, helpers, helper_max, igt)
    NEEDS(helper_max)
};
struct HelperRequest : Message<HelperRequest, HelperResponse> {
    static constexpr Route route{.url = "Helper.do"};
    int quest_id = 0;
    FIELDS(quest_id)
};

// Lends a devil to other players.
struct HelperSetRequest : Message<HelperSetRequest, Response> {
    static constexpr Route route{.url = "HelperSet.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

// What a summoner needs to awaken, and what that brings.
struct SummonerAwakenInfoResponse : Response {
    Array<Summoner::SCSummonerAwakenInfo> awaken_list;
    Array<std::string> awaken_effect;
    FIELDS_BEFORE(Response, awaken_list, awaken_effect)
};
struct SummonerAwakenInfoRequest : Message<SummonerAwakenInfoRequest, SummonerAwakenInfoResponse> {
    static constexpr Route route{.url = "SummonerAwakenInfo.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

struct SummonerDetailInfoResponse : Response {
    std::string profile, cv;
    FIELDS_BEFORE(Response, profile, cv)
};
struct SummonerDetailInfoRequest : Message<SummonerDetailInfoRequest, SummonerDetailInfoResponse> {
    static constexpr Route route{.url = "SummonerDetailInfo.do"};
    int id = 0;  // of the kind, not of the player's own
    FIELDS(id)
};

struct SummonerSkillLearnResponse : Response {
    std::shared_ptr<Summoner::SCSummoner> summoner;
    FIELDS_BEFORE(Response, summoner)
    NEEDS(summoner)
};
struct SummonerSkillLearnRequest : Message<SummonerSkillLearnRequest, SummonerSkillLearnResponse> {
    static constexpr Route route{.url = "SummonerSkillLearn.do"};
    int64_t uniq = 0;
    int skill_id = 0;
    FIELDS(uniq, skill_id)
};

}  // namespace Ashgrove::Http::Party
