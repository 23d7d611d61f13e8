#pragma once

#include "game/http/Message.h"
#include "game/http/item/records.h"
#include "game/http/specialdungeon/records.h"
#include "game/http/summoner/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Item {

// All that the player has, and the devils and summoners to use it on.
struct ItemListResponse : Response {
    Array<SCPrizeItem> item_list;
    Array<Devil::SCDevil> devils;
    Array<Summoner::SCSummoner> summoners;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, item_list, devils, summoners, igt)
    NEEDS(devils, summoners)
};
struct ItemListRequest : Message<ItemListRequest, ItemListResponse> {
    static constexpr Route route{.url = "ItemList.do", .timeout = 10};
};

struct ItemUseResponse : Response {
    int param1 = 0;                   // AP or PP refilled, or macca received
    int num = 0;                      // of the item left
    int64_t time_awaken_comannd = 0;  // until when the awakening command holds
    Array<SpecialDungeon::SCDungeon> dungeons;
    FIELDS_BEFORE(Response, param1, num, time_awaken_comannd, dungeons)
    NEEDS(num)
};
struct ItemUseRequest : Message<ItemUseRequest, ItemUseResponse> {
    static constexpr Route route{.url = "ItemUse.do"};
    int id = 0;
    int num = 0;
    FIELDS(id, num)
};

struct DevilSoulUseRequest : Message<DevilSoulUseRequest, Response> {
    static constexpr Route route{.url = "DevilSoulUse.do"};
    int64_t uniq_id = 0;  // the devil
    int num = 0;
    FIELDS(uniq_id, num)
};

struct SummonerSkillResetRequest : Message<SummonerSkillResetRequest, Response> {
    static constexpr Route route{.url = "SummonerSkillReset.do"};
    int64_t uniq_id = 0;  // the summoner
    FIELDS(uniq_id)
};

}  // namespace Ashgrove::Http::Item
