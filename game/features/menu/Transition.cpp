/*
 * Takes the player to the screen that a transition from the server names. Change deals with two
 * special ids itself and looks up the others in the table inside find. An entry there holds a
 * function that builds the screen's argument, the locks that can close it and the way it is
 * entered. Locks are checked before the argument is built, and the way then decides which call of
 * the scene manager is made.
 */
#include "game/features/menu/Transition.h"

#include "engine/base/numbers.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/ui/lockMessage.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Menu.h"
#include "game/http/game/records.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Help/Argument.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/Party/Argument.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/Society/Argument.h"
#include "game/scenes/Society/Exchange/Argument.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/Society/Rankup/Argument.h"
#include "game/scenes/SpecialDungeon/Argument.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Game::Transition {
namespace {

namespace Menu = Server::Define::Menu;
namespace Lock = Server::Define::LockMenu;
using Http::Game::SCTransition;
using Sys::Scene::Destination;

// How a screen is entered: with a way back, as one of the main ones that everything starts from, or over the present
// one
enum class Way { Forward, Main, MainKept, Over };

// One row of the table. Fields left out of a row take the defaults, so a row of just an id and a
// function is never locked and is entered with a way back.
struct Target {
    int id;
    std::function<Destination(const SCTransition&)> to;
    std::vector<int> locks = {};  // closed while all of these are
    Way way = Way::Forward;
};

// Only the first parameter is ever used. Without one the result is an empty string, so callers
// needn't check the list.
std::string firstParameter(const SCTransition& trns) { return trns.param.empty() ? "" : trns.param[0]; }

// For screens that need nothing from the transition. The parameter is there only to fit the
// signature in Target, and whatever the server sent along is ignored.
template <class Argument>
Destination to(const SCTransition&) {
    return Argument();
}

// For screens whose argument begins with a text. The braces put the parameter into its first
// field, so that field must accept a string.
template <class Argument>
Destination page(const SCTransition& trns) {
    return Argument{firstParameter(trns)};
}

Destination story(const SCTransition& trns) {
    // A parameter that can't be read as a number gives quest 0 instead of stopping the transition.
    return Scenes::Map::Argument{.quest_id = engine::parseNumber<int>(firstParameter(trns)).value_or(0),
                                 .is_move_story = true};
}

// Makes the function for a row with the category fixed in it, so that several ids can share one
// screen. The category is captured by value, since the function lives on in the table after this
// call.
auto dungeons(int category) {
    return [category](const SCTransition&) { return Scenes::SpecialDungeonList::Argument{category}; };
}

// Works as dungeons does, but fixes the tab on which the mission screen opens.
auto missions(int tab) {
    return [tab](const SCTransition&) { return Scenes::Society::Mission::Argument{.first_tab = tab}; };
}

// The table is static: it is built on the first call, and the pointer returned stays valid
// afterwards. Ids must be unique, because the search stops at the first match. A row with several
// locks, such as the one for MAP_SP, stays open as long as at least one of them is.
const Target* find(int id) {
    static const Target targets[] = {
        {Menu::NOTICE, page<Scenes::Notice::Argument>, {}, Way::Over},
        {Menu::HELP, page<Scenes::Help::Argument>, {}, Way::Over},
        {Menu::RULE, to<Scenes::Rule::Argument>, {}, Way::Over},
        {Menu::ACCOUNT_TRANSFER, to<Scenes::TransferEntry::Argument>},
        {Menu::FRIEND, to<Scenes::Friend::Argument>, {Lock::FRIEND}},
        {Menu::PRESENT, to<Scenes::Present::Argument>},
        {Menu::PROFILE, to<Scenes::Profile::Argument>},
        {Menu::SETTING, to<Scenes::Setting::Argument>},
        {Menu::HOME, to<Scenes::Home::Argument>, {}, Way::Main},
        {Menu::MENU, to<Scenes::Menu::Argument>},
        {Menu::ITEM, to<Scenes::ItemList::Argument>},
        {Menu::MAP, to<Scenes::Map::Argument>, {Lock::MAINMENU_MAP}, Way::Main},
        {Menu::MAP_STORY, story, {}, Way::Main},
        {Menu::MAP_SP,
         to<Scenes::SpecialDungeon::Argument>,
         {Lock::SPECIAL_DUNGEON_AWAKEN, Lock::SPECIAL_DUNGEON_MAGATAMA, Lock::SPECIAL_DUNGEON_SECRET}},
        {Menu::MAP_GD, to<Scenes::Map::Argument>, {Lock::GATE_DUNGEON}, Way::MainKept},
        {Menu::MAP_PVP, to<Scenes::Pvp::Argument>, {Lock::PVP}},
        {Menu::MAP_TOWER, to<Scenes::Park::Argument>, {Lock::TOWER}},
        {Menu::MAP_SP_MAGATAMA, dungeons(2), {Lock::SPECIAL_DUNGEON_MAGATAMA}},
        {Menu::MAP_SP_AWAKEN, dungeons(1), {Lock::SPECIAL_DUNGEON_AWAKEN}},
        {Menu::MAP_SP_SECRET, dungeons(3), {Lock::SPECIAL_DUNGEON_SECRET}},
        {Menu::MAP_SP_HERO, dungeons(4)},
        {Menu::FACILITY, to<Scenes::Facility::Argument>, {}, Way::Main},
        {Menu::FACILITY_SOCIETY, to<Scenes::Society::Argument>},
        {Menu::FACILITY_FUSION, to<Scenes::Fusion::Argument>, {Lock::FACILITY_FUSION, Lock::FACILITY_FUSION_MULTI}},
        {Menu::FACILITY_BUILDUP,
         to<Scenes::Buildup::Argument>,
         {Lock::FACILITY_BUILDUP_AWAKEN, Lock::FACILITY_BUILDUP_CARD_SELL, Lock::FACILITY_BUILDUP_ENHANCE,
          Lock::FACILITY_BUILDUP_EVOLVE, Lock::FACILITY_BUILDUP_MAGATAMA, Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::FACILITY_PICTURES, to<Scenes::Pictures::Argument>, {Lock::FACILITY_PICTURES}},
        {Menu::FACILITY_BLEND, to<Scenes::Blend::Argument>, {Lock::FACILITY_BLEND}},
        {Menu::FACILITY_DISPATCH, to<Scenes::Dispatch::Argument>, {Lock::FACILITY_DISPATCH}},
        {Menu::FACILITY_DAILY, to<Scenes::Daily::Argument>, {Lock::FACILITY_DAILY_SHOP}},
        {Menu::FACILITY_SHOP, to<Scenes::Shop::Argument>, {Lock::SHOP}},
        {Menu::SOCIETY_MISSION, to<Scenes::Society::Mission::Argument>, {Lock::MISSION}},
        {Menu::SOCIETY_RANKUP, to<Scenes::Society::Rankup::Argument>, {Lock::FAME_RANKUP}},
        {Menu::SOCIETY_FAMESHOP, to<Scenes::Society::Exchange::Argument>, {Lock::FAME_SHOP}},
        {Menu::SOCIETY_MISSION_ORDER, missions(0)},
        {Menu::SOCIETY_MISSION_NORMAL, missions(2), {Lock::MISSION}},
        {Menu::SOCIETY_MISSION_DAILY, missions(1), {Lock::MISSION}},
        {Menu::SOCIETY_MISSION_SUMMONER, missions(3), {Lock::MISSION_SUMMONER}},
        {Menu::SOCIETY_MISSION_EVENT, missions(3), {Lock::MISSION}},
        {Menu::BUILDUP_ENHANCE, to<Scenes::Enhance::Argument>, {Lock::FACILITY_BUILDUP_ENHANCE}},
        {Menu::BUILDUP_EVOLVE, to<Scenes::Evolve::Argument>, {Lock::FACILITY_BUILDUP_EVOLVE}},
        {Menu::BUILDUP_AWAKEN, to<Scenes::Awaken::Argument>, {Lock::FACILITY_BUILDUP_AWAKEN}},
        {Menu::BUILDUP_MAGATAMA, to<Scenes::Magatama::SelectDevil::Argument>, {Lock::FACILITY_BUILDUP_MAGATAMA}},
        {Menu::BUILDUP_SKILL_LEARN, to<Scenes::Learn::Argument>, {Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::BUILDUP_SKILL_POINT, to<Scenes::SkillPoint::Argument>, {Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::BUILDUP_CARD_SELL, to<Scenes::DevilSale::Argument>, {Lock::FACILITY_BUILDUP_CARD_SELL}},
        {Menu::PARTY, to<Scenes::Party::Argument>, {Lock::MAINMENU_COMP}, Way::Main},
        {Menu::GACHA, to<Scenes::Gacha::Argument>, {Lock::GACHA}},
    };
    const auto found = std::ranges::find(targets, id, &Target::id);
    // The search gives the table's end for an unknown id, which must not be read, so it becomes
    // null.
    return found == std::end(targets) ? nullptr : found;
}

}  // namespace

void Change(const std::shared_ptr<SCTransition>& trns) {
    // These two ids lead to no row of the table, so they have to be caught before the search,
    // which would drop them silently.
    if (trns && trns->id == Menu::TOLVANE_OFFER) return ZORNFW::VavoZura::Tolvane::Manager::Instance()->Offer();
    if (trns && trns->id == Menu::TITLE) return Common::Static::ReturnTitle(Sys::Scene::Wipe::Random);
    const Target* target = trns ? find(trns->id) : nullptr;
    // A missing transition and an unknown id both end here, and the player stays where he is.
    if (!target) return;
    // The check for an empty list is needed because all_of is true for one, which would close
    // every screen without locks. With two locks, as for FACILITY_FUSION, one that is open is
    // enough to get in.
    if (!target->locks.empty() && std::ranges::all_of(target->locks, Common::Context::IsLock))
        return Common::Context::DispLockMsg();
    const Destination to = target->to(*trns);
    // Added over the present screen, so none of the changes below may follow.
    if (target->way == Way::Over) return Sys::Scene::Manager::Add(to);
    const bool isForward = target->way == Way::Forward;
    // Only Forward leaves a way back. Main and MainKept both start anew and differ just in the
    // flag, which is true for Main; that is why MAP and MAP_GD can share one screen and still be
    // entered differently.
    Sys::Scene::Manager::Change(isForward ? Sys::Scene::Attribute::BackableFade(to)
                                          : Sys::Scene::anew(to, target->way == Way::Main));
}

}  // namespace Ashgrove::Game::Transition
