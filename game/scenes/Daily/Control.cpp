/*
 * Fetches the day's data once and leads the player through two further screens with it. load()
 * keeps the reply in today_; lead() then visits the roulette, if one is due, and the shop, and
 * leaves when the shop is done.
 */
#include "game/scenes/Daily/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/devillist/DevilBox.h"
#include "game/scenes/Daily/Prize/Argument.h"
#include "game/scenes/Daily/Prize/Control.h"
#include "game/scenes/Daily/Shop/Argument.h"
#include "game/scenes/Daily/Shop/Control.h"

namespace Ashgrove::Scenes::Daily {

Task<bool> Control::load() {
    today_ = co_await ask(Http::Daily::DailyShopRequest::Create());
    if (!today_) co_return false;
    Game::PlayerInfo::Model::SetResource(today_->resource);
    // An index of -1 turns into the largest size_t and fails this test, so one comparison covers
    // both ends of the range.
    if (const size_t won = size_t(today_->get_prize_idx); won < today_->prizes.size())
        Game::devilBox().expect(today_->prizes[won]);
    co_return true;
}

void Control::open() { frame({.music = "bgm_facility", .background = Common::Background::menu}); }

Routine Control::begin() {
    // The visits run as an act of their own, and begin() returns at once.
    act(lead());
    return {};
}

Routine Control::lead() {
    // The roulette is due only with prizes and an index of 0 or more; with -1 the player goes
    // straight to the shop.
    const Prize::Argument roulette{today_->prizes, today_->get_prize_idx};
    // Who backs out of the roulette gets it again.
    for (bool isDue = !roulette.prizes.empty() && roulette.get_prize_idx >= 0; isDue;)
        isDue = !co_await visit(roulette);
    co_await visit(
        Shop::Argument{today_->items, today_->update_price, today_->update_ts, today_->facility, today_->igt});
    leave();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Prize::Control>();
    all.screen<Shop::Control>();
    all.components<Prize::View, Prize::ItemView, Prize::ResultView, Shop::View, Shop::ItemView, Shop::ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Daily
