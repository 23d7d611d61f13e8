/*
 * Collects the orders that replies bring and later plays them to the player. Model listens to
 * Connect::onOrders, credits the prizes and queues the batch; a screen pops a batch and passes it
 * to show, which runs the notices, prizes and stories one after another. The queue sits in the
 * current world and is reached through waiting(), which first checks whose it is.
 */
#include "game/features/order/orders.h"

#include "engine/canvas/Hold.h"
#include "engine/world/Scoped.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/settings/identity.h"
#include "game/common/sound/se/Player.h"
#include "game/features/order/NoticeView.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Game::Order {

namespace {

struct Waiting {
    std::string account;
    std::vector<Orders> batches;  // the newest last
    // Owned by the routine that is showing, so it expires when that ends or is stopped, and the
    // next in line can go on.
    std::weak_ptr<engine::Hold> showing;
};

Waiting& waiting() {
    auto& waiting = engine::World::current().part<Waiting>();
    const std::string account = Common::Static::Account();
    // After a change of account the batches of the previous one are dropped at the first access.
    if (std::exchange(waiting.account, account) != account) waiting.batches.clear();
    return waiting;
}

Routine announce(std::string path, Sound::SE_SYS_CMN sound, Http::Mission::SCMessage message) {
    Sys::Sound::SE::Player::Play(sound);
    // Removes the notice when this routine ends, also if it is stopped before the tap.
    const engine::Scoped notice(
        ZORNFW::uGUI::Manager::Create<NoticeView>(path, {.layer = ZORNFW::uGUI::Layer::Overlay}));
    co_await notice->show(message);
}

}  // namespace

// Their prizes count at once: balances that come with the same reply, or a later one, have them already.
void Model::created() {
    listener_ = Connect::onOrders.add([](const Orders& orders) {
        for (const auto& order : orders) Prize::credit(order.prizes);
        Push(orders);
    });
}

void Model::destroyed() { Connect::onOrders.remove(listener_); }

void Model::Push(const Orders& orders) {
    // Empty lists are not queued, so an absent result of Peek means that nothing waits.
    if (!orders.empty()) waiting().batches.push_back(orders);
}

Orders Model::Peek() { return waiting().batches.empty() ? Orders() : waiting().batches.back(); }

Orders Model::Pop() {
    const Orders newest = Peek();
    // The newest goes first: with A and then B queued, Pop gives B, then A.
    if (newest) waiting().batches.pop_back();
    return newest;
}

Routine show(Orders orders) {
    using Sound::SE_SYS_CMN;
    if (orders.empty()) co_return;
    while (!waiting().showing.expired()) co_await engine::nextFrame;
    // Nothing is awaited between the check above and the next line, so of several waiting routines
    // the first takes the turn and the others find it taken.
    const auto hold = std::make_shared<engine::Hold>();
    waiting().showing = hold;
    for (const auto& order : orders) {
        if (order.current)
            co_await announce("Prefabs/Order/order_achieved_dialog", SE_SYS_CMN::SYS_ORDER_CLEAR, *order.current);
        if (order.prizes) co_await showPrizes(order.prizes, GetText("mission_order_achieved_prize_title"));
        for (const auto& next : order.next)
            co_await announce("Prefabs/Order/order_arise_dialog", SE_SYS_CMN::SYS_ORDER_START, next);
        // One that has waited since an earlier login may have been told at home.
        if (!order.drama_path.empty() && !session.toldStories.contains(order.drama_path))
            co_await Tutorial::tell(order.drama_path);
    }
}

}  // namespace Ashgrove::Game::Order
