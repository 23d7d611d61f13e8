/*
 * Counts limited purchases, sells packs and pays out their daily prizes. Purchases keeps a count
 * and an end for each product, and a period that has ended is ignored on reading and replaced at
 * the next purchase. sell only lays down a daily term; giveDailyPrizes starts it, pays it once a
 * day and drops it after its last day.
 */
#include "server/purchases.h"

#include <chrono>

#include "game/features/shop/limits.h"
#include "server/Game.h"
#include "server/Refusal.h"
#include "server/deeds.h"
#include "server/prizes.h"

namespace GameServer {
namespace {

struct DailyPrizes {
    static constexpr const char* savedAs = "daily_prizes";
    struct Term {
        SCPrize prize;
        int givenOn = 0, lastDay = 0;
        int days = 0;  // until the first payment, with which the term begins
        FIELDS(prize, givenOn, lastDay, days)
    };
    std::vector<Term> terms;
    FIELDS(terms)
};

}  // namespace

int64_t periodEndOf(const Clock& clock, const Http::Shop::SCProductItem& product) {
    using namespace std::chrono;
    if (product.reset_type < 1 || product.reset_type > 4) return INT64_MAX;
    const sys_days today{days(clock.today() + 1)};  // in Japan
    const year_month_day date{today};
    // Each counts today as well: on a Wednesday the week has 5 days left, up to Sunday, and on 30
    // April the month has 1. December leads on to January of the next year.
    const days left[] = {sys_days((date.year() / date.month() + months(1)) / 1) - today,
                         Sunday - weekday(today) + days(1), days(1), days(product.reset_day)};
    // One day less, as tomorrow() already covers today: a reset_day of 3 ends two days after
    // tomorrow().
    return clock.tomorrow() + (left[product.reset_type - 1].count() - 1) * Clock::day;
}

Http::Shop::SCProductItem Purchases::counted(const Player& player, Http::Shop::SCProductItem product) const {
    const auto period = byProduct.find(product.uniq);
    if (period == byProduct.end() || period->second.end <= player.game->clock.now()) return product;
    product.now_buy_num = period->second.count;
    product.restriction_ts = period->second.end;
    return product;
}

Array<Http::Shop::SCProductItem> Purchases::counted(const Player& player,
                                                    const Array<Http::Shop::SCProductItem>& products) const {
    Array<Http::Shop::SCProductItem> all;
    // Makes copies, so the line-up passed in keeps no player's counts.
    for (const auto& product : products)
        all.entries().push_back(std::make_shared<Http::Shop::SCProductItem>(counted(player, product)));
    return all;
}

void Purchases::countOne(const Player& player, const Http::Shop::SCProductItem& product, int code) {
    if (!product.is_buy_limit) return;
    // Goes through counted, so the count of a period that has ended is left out.
    if (Ashgrove::Game::Shop::isLimitReached(counted(player, product))) throw Refusal{code, "It is sold out."};
    Period& period = byProduct[product.uniq];
    // A new entry has an end of 0 and so starts its period here too.
    if (period.end <= player.game->clock.now()) period = {0, periodEndOf(player.game->clock, product)};
    ++period.count;
}

bool canPay(const Player& player, const Http::Item::SCPack& pack) {
    return owned(player, price(pack.price_type, pack.price)) >= pack.price;
}

void sell(Player& player, const Http::Item::SCPack& pack) {
    // Comes first, so that a refusal gives no prizes.
    take(player, price(pack.price_type, pack.price));
    give(player, pack.prizes);
    if (pack.daily_prize) player.state<DailyPrizes>().terms.push_back({*pack.daily_prize, 0, 0, pack.login_day_num});
    note(player, Deed::bought);
}

Array<Http::Prize::SCDailyPrize> giveDailyPrizes(Player& player) {
    const Clock& clock = player.game->clock;
    auto& terms = player.state<DailyPrizes>().terms;
    // Runs before the erasing, which would drop new terms, as their lastDay is still 0. With 30
    // days from day 100, the last is 129.
    for (auto& term : terms)
        if (const int days = std::exchange(term.days, 0)) term.lastDay = clock.today() + days - 1;
    std::erase_if(terms, [&](const auto& term) { return term.lastDay < clock.today(); });
    Array<Http::Prize::SCDailyPrize> given;
    for (auto& term : terms) {
        // Marks today while asking, so a second call on the same day gives nothing.
        if (std::exchange(term.givenOn, clock.today()) == clock.today()) continue;
        give(player, term.prize);
        const int64_t end = clock.tomorrow() + (term.lastDay - clock.today()) * Clock::day - 1;
        given.entries().push_back(
            std::make_shared<Http::Prize::SCDailyPrize>(Array<SCPrize>{std::make_shared<SCPrize>(term.prize)}, end));
    }
    return given;
}

}  // namespace GameServer
