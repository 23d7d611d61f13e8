/*
 * Runs the sale list: load takes the box, the purse and the duties from the server, and open
 * builds the view. sale_ holds the selection and is also the argument of the confirmation, so what
 * is marked here is what is sold there. A tap changes it and calls show, which redraws the marks,
 * the button and the price. sell checks it, visits the confirmation, and clears it only after a
 * sale.
 */
#include "game/scenes/DevilSale/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/widgets.h"
#include "game/features/devilsale/rules.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Item.h"
#include "game/http/devilsale/messages.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"
#include "game/scenes/DevilSale/Confirm/Control.h"

namespace Ashgrove::Scenes::DevilSale {

namespace Purse = Game::PlayerInfo::Model;
namespace Rules = Game::DevilSale;

Control::Control() : With("devilsale", Sort::Grade) { staysUnderDetails = true; }

Task<bool> Control::load() {
    using Game::PlayerInfo::ResourceType;
    const auto reply = co_await ask(Http::DevilSale::DevilSaleRequest::Create());
    if (!reply) co_return turnsBack();
    Game::devilBox().SetOwnDevils(reply->stock, reply->devil_max);
    if (reply->money) Purse::set(ResourceType::Gold, reply->money->num);
    // A reply without tickets sets them to 0, whereas one without money leaves the gold as it was.
    Purse::set(ResourceType::Ticket, reply->ticket ? reply->ticket->num : 0);
    sale_.duties = Game::Devil::Duties::of(*reply);
    course->begin(reply->igt);
    co_return co_await AltarScreen::load();
}

void Control::open() {
    view_ = create<View>("Prefabs/DevilSale/devil_sale_ui");
    furnish({.music = Game::Growth::music,
             .title = "devil_sale_title",
             .banner = "devil_sale_info_msg",
             .hint = "devil_sale_info",
             .resources = Resources::Sale});
    view_->ok->okBtn->onClick.add([this] { act(sell()); });
    view_->list->viewType = Icon::ViewType::Grade;
    view_->list->countsListed = true;
    // During the course the order is fixed, descending by Sort::Order, whatever the player chose
    // before; it is set before the list opens.
    if (course->isOn()) model.choices.set({.sortIndex = int(Sort::Order), .ascend = false});
    openList(view_->list);
}

void Control::show() {
    redress();
    view_->ok->SetReady(Rules::SellCheck(sale_.devils, sale_.duties));
    view_->ok->SetValue(GetText("devil_sale_count", sale_.devils.size()));
    const auto [gold, ticket] = Rules::priceOf(sale_.devils);
    // A total of 0 ends the popup, so the one from an earlier selection doesn't linger when its
    // last devil is taken out.
    for (const auto& [type, total] : {std::pair(Purse::ValueType::MACCA, gold), {Purse::ValueType::TICKET, ticket}})
        total != 0 ? resourceBar()->SetPopup(type, total) : resourceBar()->EndPopup(type);
}

Routine Control::begin() { co_return act(course->share(*this, course->teach({view_->ok->okBtn}))); }

// Devil items come first, and what is selected stays in sight whatever the filter.
Game::Devils Control::listed() {
    std::vector<DevilRef> devils;
    // A negative index means that the model doesn't list the devil at present. Only those are
    // added here, since the selected ones that are listed come with the copy below and would
    // appear twice.
    for (const DevilRef& devil : sale_.devils)
        if (model.GetOrderedIndex(devil->uniq) < 0) devils.push_back(devil);
    std::ranges::copy(Game::Devils(model.Devils()).entries(), std::back_inserter(devils));
    // Stable, so both groups keep their order: a hidden selected devil A, then an item B and a
    // devil C, become B, A, C.
    std::ranges::stable_partition(devils, &Game::SCDevil::isItem);
    return Game::Devils(std::move(devils));
}

bool Control::isSelected(const DevilRef& devil) const {
    return std::ranges::count(sale_.devils, devil->uniq, &Game::SCDevil::uniq) > 0;
}

void Control::dress(Icon& icon) {
    namespace Item = Server::Define::Item;
    // The icon has room for one price: gold if there is any, otherwise tickets. The totals in show
    // count both.
    const auto [gold, ticket] = Rules::priceOf(*icon.Devil());
    const std::string coin = Common::Context::ItemToLocalizeIconTag(gold != 0 ? Item::GOLD : Item::PICTURES_TICKET);
    icon.SetPriceText(coin + std::to_string(gold != 0 ? gold : ticket), gold != 0);  // there is no room for a space
    // One that has been locked since can still be taken out.
    if (isSelected(icon.Devil())) return icon.SetSelected(true);
    icon.SetDuty(sale_.duties);
    // An empty key means that nothing speaks against selling this devil.
    if (const auto key = Rules::refusal(*icon.Devil(), sale_.duties); !key.empty()) icon.Refuse(key);
}

void Control::tapped(const DevilRef& devil) {
    // Devils are matched by uniq, not by pointer. If nothing was erased, the devil wasn't selected
    // yet and joins at the end, which keeps the order of picking.
    if (std::erase_if(sale_.devils, [&](const DevilRef& other) { return other->uniq == devil->uniq; }) == 0)
        sale_.devils.push_back(devil);
    show();
}

void Control::pressed(const DevilRef& devil) {
    if (!devil->isItem) showDetails(devil);
}

Routine Control::sell() {
    // Every reason is shown before the check below ends the routine.
    for (const auto& key : Rules::refusals(sale_.devils, sale_.duties)) Common::UI::showFlyText(GetText(key));
    if (!Rules::SellCheck(sale_.devils, sale_.duties)) co_return;
    const auto result = co_await visit(sale_);
    // Backing out or a failed sale keeps the selection as it is.
    if (!result || !result->sold) co_return;
    // The uniqs are read from the selection, so it may be cleared only after this.
    model.RemoveDevils(sale_.uniqs());
    sale_.devils.clear();
    Game::Prize::credit(result->price);
    show();
    co_await showPrizes(result->price, GetText("devil_sale_result_msg"));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Confirm::Control>();
    all.components<View, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::DevilSale
