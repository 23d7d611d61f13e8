#pragma once

#include "game/http/devil/stock.h"
#include "game/http/home/records.h"

namespace Ashgrove::Http::Magatama {

struct MagatamaResponse : Devil::StockResponse {
    int mgtm_max = 0;
    Array<SCMagatama> mgtms;   // that no devil wears
    Array<int64_t> new_mgtms;  // not looked at yet
    std::shared_ptr<Item::SCItem> money;
    int fac_discount = 0;  // per cent
    int64_t in_game_tutorial_mgtm = 0;
    Array<Home::SCNotification> notifications;
    FIELDS_BEFORE(StockResponse, mgtm_max, mgtms, new_mgtms, money, fac_discount, in_game_tutorial_mgtm, notifications)
    NEEDS(devil_max, mgtm_max)
};
struct MagatamaRequest : Message<MagatamaRequest, MagatamaResponse> {
    static constexpr Route route{.url = "Magatama.do", .timeout = 10};
};

struct MagatamaSetResponse : Response {
    std::shared_ptr<Devil::SCDevil> result_devil;
    FIELDS_BEFORE(Response, result_devil)
    NEEDS(result_devil)
};
// A stone that was on that part is lost.
struct MagatamaSetRequest : Message<MagatamaSetRequest, MagatamaSetResponse> {
    static constexpr Route route{.url = "MagatamaSet.do", .timeout = 5};
    int64_t devil_uniq = 0;
    int part = 0;
    int64_t mgtm = 0;
    FIELDS(devil_uniq, part, mgtm)
};

struct MagatamaRemoveResponse : MagatamaSetResponse {
    int makka = 0;  // what is left
    FIELDS_BEFORE(MagatamaSetResponse, makka)
    NEEDS(result_devil, makka)
};
struct MagatamaRemoveRequest : Message<MagatamaRemoveRequest, MagatamaRemoveResponse> {
    static constexpr Route route{.url = "MagatamaRemove.do", .timeout = 5};
    int64_t devil_uniq = 0;
    int part = 0;
    FIELDS(devil_uniq, part)
};

struct MagatamaSellResponse : Response {
    int price = 0;  // the macca that all of them have brought
    FIELDS_BEFORE(Response, price)
    NEEDS(price)
};
struct MagatamaSellRequest : Message<MagatamaSellRequest, MagatamaSellResponse> {
    static constexpr Route route{.url = "MagatamaSell.do", .timeout = 5};
    Array<int64_t> mgtms;  // by their uniq
    FIELDS(mgtms)
};

// It has a devil only when one wears the stone, and may leave out a stone that hasn't changed.
struct MagatamaEnhanceResponse : MagatamaRemoveResponse {
    bool success = false;
    std::shared_ptr<SCMagatama> result_mgtm;
    FIELDS_BEFORE(MagatamaRemoveResponse, success, result_mgtm)
    NEEDS(makka)
};
struct MagatamaEnhanceRequest : Message<MagatamaEnhanceRequest, MagatamaEnhanceResponse> {
    static constexpr Route route{.url = "MagatamaEnhance.do", .timeout = 5};
    int64_t mgtm = 0;
    int64_t tut_devil = 0;  // the one on the screen, if any
    FIELDS(mgtm, tut_devil)
};

struct MagatamaCheckedRequest : Message<MagatamaCheckedRequest, Response> {
    static constexpr Route route{.url = "MagatamaChecked.do", .timeout = 5};
    Array<int64_t> chk_mgtms;
    FIELDS(chk_mgtms)
};

}  // namespace Ashgrove::Http::Magatama
