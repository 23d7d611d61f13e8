/*
 * Refills AP or PP by an item or by CP, in a loop that ends with a refill, a refusal or a negative
 * code. remedyFor gathers what differs between the two kinds, offer builds the dialog, and useItem
 * or payCp sends the request and books its cost. refill then adds the granted points, whichever
 * way was chosen.
 */
#include "game/features/payment/recover.h"

#include "engine/world/Scoped.h"
#include "framework/time/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/payment/pay.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/http/const/records.h"
#include "game/http/define/Item.h"
#include "game/http/item/messages.h"
#include "game/http/master/master.h"
#include "game/http/user/messages.h"

namespace Ashgrove::Game::Recover {
namespace {

using Payment::amountText;
using Payment::DialogView;
using Payment::Price;
using PlayerInfo::ResourceType;
using PlayerInfo::ResourceView;
namespace Model = PlayerInfo::Model;

// What refills one kind of stamina.
struct Remedy {
    // items is the balance in which the remedy is counted, item the id by which it is looked up
    // and used.
    ResourceType stamina, items;
    int item;
    Price price;
    ResourceView::TrsType bar;
    const char *title, *message;
};
Remedy remedyFor(ResourceType stamina) {
    const auto& costs = Common::Context::consts();
    if (stamina == ResourceType::AP)
        return {stamina,
                ResourceType::ApRecover,
                Server::Define::Item::POT_STAMINA,
                Price::cp(costs.recover_ap_cost),
                ResourceView::TrsType::RecoverAP,
                "game_fail_stamina_title",
                "game_fail_stamina_msg"};
    // Every type other than AP ends up here, so pass only AP or PvP.
    return {stamina,
            ResourceType::PpRecover,
            Server::Define::Item::POT_POWER,
            Price::cp(costs.recover_pp_cost),
            ResourceView::TrsType::RecoverPP,
            "game_fail_pvp_stamina_title",
            "game_fail_pvp_stamina_msg"};
}

// These are the dialog's answers, so they must follow the order in which offer adds its buttons; 0
// is the refusal.
enum Means { ByItem = 1, ByCp };

Ref<DialogView> offer(const Remedy& remedy) {
    const auto& item = Common::Context::FindItem(remedy.item);
    const auto dialog =
        DialogView::Create({.msg = item ? GetText(remedy.message, item->name) : "", .title = GetText(remedy.title)},
                           "Prefabs/Recover/recover_dialog");
    const int held = Model::amount(remedy.items);
    ZORNFW::uGUI::TextManager::SetTextRaw(dialog->txtBefore, amountText(remedy.items, held));
    dialog
        ->addPrice(GetText("game_fail_stamina_btn_item"), amountText(remedy.items, 1),
                   Server::Define::Game::SHOP_PRICE_TYPE_NONE)
        ->SetGrayScale(held < 1);
    dialog->addPrice(GetText("game_fail_stamina_btn_cp"), remedy.price.text(), remedy.price.type);
    return dialog;
}

// The points that the server has given, or the code by which it refused.
struct Refilled {
    std::optional<int> points = {};
    int code = 0;
};

Task<Refilled> useItem(Remedy remedy) {
    const auto reply = co_await ask(Http::Item::ItemUseRequest::Create(remedy.item, 1));
    if (!reply) co_return {.code = reply.code};
    // Lowered only after a successful reply, so a failed request costs no item here.
    Model::add(remedy.items, -1);
    co_return {reply->param1};
}

Task<Refilled> payCp(Remedy remedy) {
    // Too little CP gives neither points nor a code, which sends refill back to its offer.
    if (!co_await Payment::affords(remedy.price)) co_return {};
    const auto reply = co_await (remedy.stamina == ResourceType::AP ? ask(Http::User::UserRecoverApRequest::Create())
                                                                    : ask(Http::User::UserRecoverBpRequest::Create()));
    if (!reply) co_return {.code = reply.code};
    // The reply states what CP is left, so it is set and not subtracted.
    Model::set(ResourceType::CP, reply->cp_num);
    co_return {reply->val};
}

}  // namespace

Task<bool> hasStamina(ResourceType stamina, int cost) {
    // Books the points that have come due, or the check below would use an old count.
    Model::regenerate(stamina, ZORNFW::Common::Time::Manager::clientTime());
    if (Model::amount(stamina) >= cost) co_return true;
    // The result is dropped: with 3 of 10 points and 20 refilled, the answer is still false and
    // the caller begins again.
    co_await refill(stamina);
    co_return false;
}

Task<int> refill(ResourceType stamina) {
    const Remedy remedy = remedyFor(stamina);
    for (;;) {
        const auto dialog = offer(remedy);
        // The bar outlasts the dialog, so that the player sees the points come.
        const engine::Scoped bar(ResourceView::Create(remedy.bar));
        const int means = co_await answerOf(dialog);
        if (means != ByItem && means != ByCp) co_return 0;

        const Refilled refilled = co_await (means == ByItem ? useItem(remedy) : payCp(remedy));
        // A negative code ends the loop; any other failure shows the offer again.
        if (refilled.code < 0) co_return 0;
        if (!refilled.points) continue;
        // Not capped at the maximum: 90 of 100 with 50 granted becomes 140.
        Model::add(stamina, *refilled.points);
        bar->StaminaPopup(stamina, *refilled.points);
        co_await reads(GetText("game_fail_stamina_recover_msg", *refilled.points));
        co_return *refilled.points;
    }
}

// Only builds the question; checking and spending the AP is up to the caller.
Ref<DialogView> CreateDungeonPoint(int dp_cost) {
    const auto dialog =
        DialogView::Create({.msg = GetText("game_fail_dp_msg"), .title = GetText("game_fail_dp_title")});
    dialog->addPrice(GetText("game_fail_dp_btn_item"), amountText(ResourceType::AP, dp_cost),
                     Server::Define::Game::SHOP_PRICE_TYPE_CP);
    return dialog;
}

}  // namespace Ashgrove::Game::Recover
