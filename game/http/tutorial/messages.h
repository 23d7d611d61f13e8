/*
 * Gives the tutorial its own requests for creating the player, fighting, and visiting the map, the
 * facilities and the society, and further ones for explanations on later screens. The tutorial
 * battle has separate routes but reuses the reply types of ordinary battles, so a change to those
 * reaches the tutorial too. An explanation travels as a pointer to SCInGameTutorial, which is null
 * when the reply has none. Fields outside NEEDS keep their defaults.
 */
#pragma once

#include "game/http/battle/messages.h"
#include "game/http/facility/records.h"
#include "game/http/game/records.h"
#include "game/http/map/records.h"

// The first hours of a new player. The server notes after each of these how far the player has come.
namespace Ashgrove::Http::Tutorial {

// Only the quest's id is required; the name may stay empty.
struct TutorialUserCreateResponse : Response {
    std::string tutorial_quest_name;
    int tutorial_quest_id = 0;
    FIELDS_BEFORE(Response, tutorial_quest_name, tutorial_quest_id)
    NEEDS(tutorial_quest_id)
};
struct TutorialUserCreateRequest : Message<TutorialUserCreateRequest, TutorialUserCreateResponse> {
    static constexpr Route route{.url = "TutorialUserCreate.do"};
    std::string name;
    int gender = 0;  // GENDER_...
    FIELDS(name, gender)
};

// Carries no fields, so the choice of the battle isn't made by this request.
struct TutorialBattleEntryRequest : Message<TutorialBattleEntryRequest, Battle::BattleEntryResponse> {
    static constexpr Route route{.url = "TutorialBattleEntry.do"};
};

// Sent with the number of a wave and answered by the same type as an ordinary battle's next wave.
struct TutorialBattleNextRequest : Message<TutorialBattleNextRequest, Battle::BattleNextResponse> {
    static constexpr Route route{.url = "TutorialBattleNext.do"};
    int wave = 0;
    std::string an_info;  // what was analysed, as JSON
    FIELDS(wave, an_info)
};

// Reports how the battle ended; an_info is a string here as in TutorialBattleNextRequest, so JSON
// has to be turned into text before it is assigned.
struct TutorialBattleResultRequest : Message<TutorialBattleResultRequest, Battle::BattleResultResponse> {
    static constexpr Route route{.url = "TutorialBattleResult.do"};
    int result = 0;
    std::string an_info;
    int smn_change = 0;
    FIELDS(result, an_info, smn_change)
};

// Only usr and dngs are required. The pointers qck, gd and ofr_gch can each be null, and the lists
// menus and acts can be empty, so a map drawn from this must do without them.
struct TutorialMapResponse : Response {
    Array<Game::SCMainMenu> menus;
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<Map::SCQuick> qck;
    Array<Map::SCDungeon> dngs;
    std::shared_ptr<Map::SCGateDungeon> gd;
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    int tips_lv = 0;
    int like_cnt = 0;  // reactions that the player has left today
    Array<Map::SCActivity> acts;
    FIELDS_BEFORE(Response, menus, usr, qck, dngs, gd, ofr_gch, tips_lv, like_cnt, acts)
    NEEDS(usr, dngs)
};
struct TutorialMapRequest : Message<TutorialMapRequest, TutorialMapResponse> {
    // The one route in this header with a timeout of its own; the others leave the default.
    static constexpr Route route{.url = "TutorialMap.do", .timeout = 15};
};

// The facilities are required, the resources aren't: resource is null when the reply leaves it
// out.
struct TutorialFacilityResponse : Response {
    Array<Facility::SCFacility> facs;
    std::shared_ptr<User::SCResource> resource;
    FIELDS_BEFORE(Response, facs, resource)
    NEEDS(facs)
};
struct TutorialFacilityRequest : Message<TutorialFacilityRequest, TutorialFacilityResponse> {
    static constexpr Route route{.url = "TutorialFacility.do"};
};

// Has the same two flags as Society::SocietyResponse but is a type of its own, so a flag added
// there has to be added here as well.
struct TutorialSocietyResponse : Response {
    bool is_clear_mission = false, is_rankup = false;
    FIELDS_BEFORE(Response, is_clear_mission, is_rankup)
};
struct TutorialSocietyRequest : Message<TutorialSocietyRequest, TutorialSocietyResponse> {
    static constexpr Route route{.url = "TutorialSociety.do"};
};

// A null igt is a valid reply here, since nothing is in NEEDS.
struct TutorialFinishResponse : Response {
    std::shared_ptr<SCInGameTutorial> igt;  // the explanation that comes next
    FIELDS_BEFORE(Response, igt)
};
struct TutorialFinishRequest : Message<TutorialFinishRequest, TutorialFinishResponse> {
    static constexpr Route route{.url = "TutorialFinish.do"};
    int step = 0;
    FIELDS(step)
};

// Whether a screen still has to explain itself.
struct IngameTutorialCheckResponse : Response {
    // Null when there is nothing to explain, so the test for the pointer is the answer to the
    // check.
    std::shared_ptr<SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, igt)
};
struct IngameTutorialCheckRequest : Message<IngameTutorialCheckRequest, IngameTutorialCheckResponse> {
    static constexpr Route route{.url = "IngameTutorialCheck.do"};
    int igt_id = 0;
    FIELDS(igt_id)
};

struct IngameTutorialEndResponse : Response {
    int igt_id = 0;
    FIELDS_BEFORE(Response, igt_id)
};
// Both fields default to 0, and the reply brings an igt_id, so a caller that left tutorial_id at 0
// can read there which explanation was meant.
struct IngameTutorialEndRequest : Message<IngameTutorialEndRequest, IngameTutorialEndResponse> {
    static constexpr Route route{.url = "IngameTutorialEnd.do"};
    // 64 bits wide, as the uniq of a summoner is; an int could cut it short.
    int64_t tgt = 0;      // what it was about, such as a devil
    int tutorial_id = 0;  // 0: the server decides
    FIELDS(tgt, tutorial_id)
};

}  // namespace Ashgrove::Http::Tutorial
