#pragma once

#include "game/http/Message.h"
#include "game/http/map/records.h"
#include "game/http/quest/records.h"
#include "game/http/tutorial/records.h"

// An event that is there for a while only: areas with quests of up to three levels.
namespace Ashgrove::Http::Park {

struct SCParkArea : SCDataImage {
    Array<Quest::SCQuestPark> quests;  // of all levels
    bool is_open = false, is_new = false;
    int open_level = 0;
    bool is_add = false;
    std::shared_ptr<Map::SCDrop> drop;
    std::string devil_img;  // the file of its guide's picture; it may have none
    std::string chara_name, chara_text;
    std::string area_name, pref_name;  // the second line of its caption, and the first
    FIELDS_BEFORE(SCDataImage, quests, is_open, is_new, open_level, is_add, drop, devil_img, chara_name, chara_text,
                  area_name, pref_name)
};

struct ParkResponse : Response {
    int64_t end_time = 0;
    Array<SCParkArea> areas;
    int open_area = 0;  // that has just opened
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, end_time, areas, open_area, igt)
    NEEDS(areas)
};
struct ParkRequest : Message<ParkRequest, ParkResponse> {
    static constexpr Route route{.url = "Park.do"};
};

struct ParkRankingResponse : Response {
    Array<Quest::SCUseDevil> ranking;
    FIELDS_BEFORE(Response, ranking)
};
struct ParkRankingRequest : Message<ParkRankingRequest, ParkRankingResponse> {
    static constexpr Route route{.url = "ParkRanking.do"};
    int area_id = 0, quest_id = 0;
    FIELDS(area_id, quest_id)
};

}  // namespace Ashgrove::Http::Park
