/*
 * Describes two steps into the special dungeons: the first request brings the categories, the
 * second takes a type and brings one category with its dungeons. Both routes set a timeout of 5
 * instead of leaving the default.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/specialdungeon/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::SpecialDungeon {

// A kind of special dungeons.
struct SCCategory {
    int type = 0;  // DUNGEON_TYPE_...
    std::string name, img, desc;
    bool is_new = false, is_open = false;
    FIELDS(type, name, img, desc, is_new, is_open)
};

struct SpecialDungeonResponse : Response {
    Array<SCCategory> categories;
    // Optional, so null has to be expected, unlike categories, which is in NEEDS.
    std::shared_ptr<User::SCUser> usr;
    FIELDS_BEFORE(Response, categories, usr)
    NEEDS(categories)
};
struct SpecialDungeonRequest : Message<SpecialDungeonRequest, SpecialDungeonResponse> {
    static constexpr Route route{.url = "SpecialDungeon.do", .timeout = 5};
};

// Only category is required. A reader must cope with an empty list of dungeons and with usr and
// igt being null.
struct SpecialDungeonListResponse : Response {
    std::shared_ptr<SCCategory> category;
    Array<SCDungeon> dungeons;
    std::shared_ptr<User::SCUser> usr;
    int item_num = 0;               // awakening commands that the player has
    int64_t awaken_comannd_ts = 0;  // until when one holds; 0 when none does
    bool is_event = false;          // that opens all dungeons of awakening ...
    // Means something only while is_event is set; it is kept apart from awaken_comannd_ts, so an
    // event and a command can each have their own end.
    int64_t event_ts = 0;           // ... until then
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, category, dungeons, usr, item_num, awaken_comannd_ts, is_event, event_ts, igt)
    NEEDS(category)
};
struct SpecialDungeonListRequest : Message<SpecialDungeonListRequest, SpecialDungeonListResponse> {
    static constexpr Route route{.url = "SpecialDungeonList.do", .timeout = 5};
    int type = 0;
    FIELDS(type)
};

}  // namespace Ashgrove::Http::SpecialDungeon
