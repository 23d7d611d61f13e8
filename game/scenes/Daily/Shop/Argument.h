/*
 * Carries the shop's data from the daily screen, which fills the fields by position, so their
 * order must match that call.
 */
#pragma once

#include "game/http/daily/records.h"
#include "game/http/facility/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Daily::Shop {

struct Argument {
    static constexpr const char* scene = "Daily.Shop";
    Http::Array<Http::Daily::SCItem> items;
    int update_price = 0;
    int64_t update_ts = 0;
    std::shared_ptr<Http::Facility::SCFacility> facility;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt;
};

}  // namespace Ashgrove::Scenes::Daily::Shop
