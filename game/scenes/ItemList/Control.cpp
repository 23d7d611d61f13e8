/*
 * Lists the player's items and carries out what a tap on a row's button asks for. load() fetches
 * the items, devils and summoners in one reply, open() hands the items to the view, and choose()
 * sends a tapped item to be used, sold or taken to another screen. Using and selling wait for the
 * server's reply before spend() lowers the count and the purse is changed, so a failed request
 * leaves both as they were.
 */
#include "game/scenes/ItemList/Control.h"

#include "game/common/labels/prizes.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/master/master.h"
#include "game/scenes/ItemList/SelectDevil/Argument.h"
#include "game/scenes/ItemList/SelectDevil/Control.h"
#include "game/scenes/ItemList/SelectSummoner/Argument.h"
#include "game/scenes/ItemList/SelectSummoner/Control.h"
#include "game/scenes/ItemList/dialogs.h"
#include "game/scenes/SpecialDungeonList/Argument.h"

namespace Ashgrove::Scenes::ItemList {

using namespace Server::Define::Game;
namespace Context = Common::Context;
namespace Items = Server::Define::Item;
namespace LockMenu = Server::Define::LockMenu;
namespace Purse = Game::PlayerInfo::Model;
using Game::PlayerInfo::ResourceType;

namespace {

// The ids for which use() sends a request. With any other id it ends after the question, and
// nothing is spent.
bool isUsedHere(int id) {
    using namespace Items;
    constexpr int usable[] = {POT_STAMINA,    POT_POWER,     EXP_BOOST_12H, EXP_BOOST_1D,        EXP_BOOST_3D,
                              GOLD_BOOST_12H, GOLD_BOOST_1D, GOLD_BOOST_3D, MAGATAMA_RELEASE_1D, MAGATAMA_SUPPORT_1D};
    return std::ranges::count(usable, id) > 0;
}

}  // namespace

// Picks the tab to return to: souls came from the devil tab, the skill reset from the first one.
// It has to run before open(), which passes firstTab_ to the view.
void Control::receive(const Handover& result) {
    if (result.as<SelectDevil::Result>()) firstTab_ = ItemList::Tab::devil_items;
    if (result.as<SelectSummoner::Result>()) firstTab_ = ItemList::Tab::use_items;
}

Task<bool> Control::load() {
    owned_ = co_await ask(Http::Item::ItemListRequest::Create());
    // The devils in the reply also refresh the shared box; its limit is passed back unchanged.
    if (owned_) Game::devilBox().SetOwnDevils(owned_->devils, Game::devilBox().DevilMax());
    // open() and begin() use owned_ without a check, so an absent reply must count as a failed
    // load.
    co_return owned_ != nullptr;
}

void Control::open() {
    frame({.music = "bgm_home",
           .background = Common::Background::menu,
           .title = "item_list_title",
           .banner = "item_list_info",
           .back = true,
           .resources = Resources::PresentRecover});
    view_ = create<View>("Prefabs/ItemList/item_list_ui");
    view_->Setup(owned_->item_list, firstTab_);
    view_->onClickItem = [this](const SCPrizeItem& item) { act(choose(item)); };
}

Routine Control::begin() {
    const auto tabs = view_->tabs();
    co_await Game::Tutorial::teach(owned_->igt, {tabs.begin(), tabs.end()});
}

// Returns the routine of the chosen action instead of waiting itself. The list type is checked
// before the ids, because a soul item's id is the id of a devil and could equal one of the item
// ids below.
Routine Control::choose(SCPrizeItem item) {
    if (item.list_type == ITEM_LIST_TYPE_DEVIL_SOUL_ITEM) return chooseDevil(item);
    if (item.list_type == ITEM_LIST_TYPE_BATTLE_ITEM) return sell(item);
    if (item.id == Items::POT_POWER && Context::IsLock(LockMenu::PVP)) return reads(GetText("item_list_not_pvp_open"));
    if (item.id == Items::AWAKEN_COMMAND_1D)
        return moveTo(SpecialDungeonList::Argument{.category = 1}, LockMenu::SPECIAL_DUNGEON_AWAKEN,
                      "item_list_move_db");
    if (item.id == Items::AWAKEN_SECRET_TICKET)
        return moveTo(Awaken::Argument(), LockMenu::FACILITY_BUILDUP_AWAKEN, "item_list_move_awaken");
    if (item.id != Items::SKILL_RESET_TICKET) return use(item);
    // The ticket is not spent here; SelectSummoner makes the request once a summoner is chosen.
    go(SelectSummoner::Argument{owned_->summoners, item.num});
    return {};
}

Routine Control::use(SCPrizeItem item) {
    const std::string name = Context::PrizeToName(item);
    if (!co_await Game::Item::agreesToUse(GetText("item_list_use_check", name, 1), "item_list_have_num", item.num) ||
        !isUsedHere(item.id))
        co_return;
    const auto reply = co_await ask(Http::Item::ItemUseRequest::Create(item.id, 1));
    if (!reply) co_return;
    spend(item, 1);
    // Only the two potions change the purse here; other items just get a message.
    if (item.id != Items::POT_STAMINA && item.id != Items::POT_POWER) {
        co_await reads(GetText("item_list_normal_used", name));
        co_return;
    }
    const bool isAp = item.id == Items::POT_STAMINA;
    // Two amounts change: the potions left and the points gained. If param1 is 50 for a stamina
    // potion, ApRecover falls by 1 and AP rises by 50.
    Purse::add(isAp ? ResourceType::ApRecover : ResourceType::PpRecover, -1);
    Purse::add(isAp ? ResourceType::AP : ResourceType::PvP, reply->param1);
    co_await reads(GetText("item_list_used", name, GetText(isAp ? "game_ap" : "game_pp"), reply->param1));
}

Routine Control::sell(SCPrizeItem item) {
    const std::string name = Context::PrizeToName(item);
    const int count = co_await Game::Item::howMany(item.num, GetText("item_list_dialog_sell", name));
    // A count below 1 means that nothing was chosen, so no request is sent.
    if (count < 1) co_return;
    // The price is widened before multiplying: 50,000 pieces at 100,000 make 5,000,000,000, more
    // than a 32-bit int holds.
    if (!co_await Game::Item::agreesToSell(GetText("item_list_sell_check", name), count, int64_t(item.sales) * count))
        co_return;
    // Selling goes through the same request as using; the gold added below is the server's figure,
    // not the price worked out above.
    const auto reply = co_await ask(Http::Item::ItemUseRequest::Create(item.id, count));
    if (!reply) co_return;
    spend(item, count);
    Purse::add(ResourceType::Gold, reply->param1);
    co_await reads(GetText("item_list_sell", name, count, reply->param1));
}

// A soul item fits only devils with the same id, so the picker gets just those, without empty
// entries. If the player has none, a message names the devil instead.
Routine Control::chooseDevil(SCPrizeItem souls) {
    SelectDevil::Argument picker{.max_num = souls.num};
    for (const auto& devil : owned_->devils.entries())
        if (devil && devil->id == souls.id) picker.devils.entries().push_back(devil);
    if (!picker.devils.empty()) co_return go(picker);
    const auto& kind = Context::FindDevil(souls.id);
    co_await reads(GetText("item_list_not_have", kind ? kind->name : ""));
}

// Goes to the given screen, or, while its lock is on, says that the place can't be entered yet.
Routine Control::moveTo(Sys::Scene::Destination to, int lock, const char* place) {
    if (!Context::IsLock(lock)) co_return go(to);
    co_await reads(GetText("item_list_not_move", GetText(place)));
}

// The test itself lowers the count of each row with the same type and id, and drops a row that
// falls below 1. Spending 2 of 5 leaves 3; spending the last one removes the row. The view is told
// afterwards, so that it gathers the new state.
void Control::spend(const SCPrizeItem& item, int count) {
    std::erase_if(owned_->item_list.entries(), [&](const std::shared_ptr<SCPrizeItem>& row) {
        if (!row || row->type != item.type || row->id != item.id) return false;
        return (row->num -= count) < 1;
    });
    view_->UpdateList();
}

// Also enters the two picker screens and the dialogs' components, so this one call covers the
// whole item list.
void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<SelectDevil::Control>();
    all.screen<SelectSummoner::Control>();
    all.components<View, ItemView, Game::Item::NumSelectDialog, Game::Item::ConfirmDialog>();
}

}  // namespace Ashgrove::Scenes::ItemList
