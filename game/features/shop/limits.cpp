/*
 * Words the limit of a good by its reset_type: 1 to 3 are the month, week and day, 4 a period of
 * reset_day days. Other types give no text, even if the good has a limit.
 */
#include "game/features/shop/limits.h"

#include "game/common/labels/texts.h"
#include "game/common/words.h"

namespace Ashgrove::Game::Shop {

std::string limitText(const Http::Shop::SCProductItem& good) {
    constexpr const char* periods[] = {"shop_limit_month", "shop_limit_week", "shop_limit_daily"};
    if (!good.is_buy_limit || good.reset_type < 1 || good.reset_type > 4) return {};
    if (good.reset_type < 4) return GetText(periods[good.reset_type - 1], good.limit_buy_num, good.now_buy_num);
    // With a limit of 3, two bought still shows the numbers; the third brings the date instead.
    if (!isLimitReached(good)) return GetText("shop_limit_desc", good.reset_day, good.limit_buy_num, good.now_buy_num);
    return GetText("shop_limit_next", Common::Static::TimeToString(good.restriction_ts, "yyyy/MM/dd"));
}

}  // namespace Ashgrove::Game::Shop
