#pragma once

#include "game/http/Message.h"
#include "game/http/map/records.h"
#include "game/http/offer/records.h"
#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Map {

// The story of an earlier victory that the player has left before its end.
struct SCMissedStory {
    std::string drama_path;
    std::shared_ptr<Summoner::SCSummoner> awake_summoner;  // whose awakening it tells
    FIELDS(drama_path, awake_summoner)
};

struct MapResponse : Response {
    Array<std::string> cmps;
    std::shared_ptr<User::SCUser> usr;
    std::shared_ptr<SCQuick> qck;
    Array<SCDungeon> dngs;
    std::shared_ptr<SCGateDungeon> gd;
    // For the quest list
    std::shared_ptr<Offer::SCOffer> ofr;
    std::shared_ptr<Offer::SCOfferGacha> ofr_gch;
    // For the panel and the quest list; for the map itself; for the quest list alone; for the panel alone
    std::shared_ptr<Tutorial::SCInGameTutorial> igt, igt_act, igt_quest, igt_dng;
    int tips_lv = 0;
    bool pvp_beta = false;
    int64_t pvp_season_end_ts = 0;
    int64_t pvp_end_ts = 0;  // of the pause in which the arena's results are counted
    int like_cnt = 0;        // reactions that the player has left today
    Array<SCActivity> acts;
    Array<SCMissedStory> missed;
    FIELDS_BEFORE(Response, cmps, usr, qck, dngs, gd, ofr, ofr_gch, igt, igt_act, igt_quest, igt_dng, tips_lv, pvp_beta,
                  pvp_season_end_ts, pvp_end_ts, like_cnt, acts, missed)
    NEEDS(usr, dngs)
};
struct MapRequest : Message<MapRequest, MapResponse> {
    static constexpr Route route{.url = "Map.do", .timeout = 15};
};

}  // namespace Ashgrove::Http::Map
