#include "game/features/menu/Transition.h"

#include "engine/base/numbers.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/session/session.h"
#include "game/common/ways/Manager.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Menu.h"
#include "game/http/game/records.h"
#include "game/scenes/Help/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/SpecialDungeonList/Argument.h"

namespace Ashgrove::Game::Transition {
namespace {

namespace Menu = Server::Define::Menu;
namespace Lock = Server::Define::LockMenu;
using Http::Game::SCTransition;
using Sys::Scene::Attribute;
using Sys::Scene::AttributeRef;
using ZORNFW::Scene::Handover;

// How a screen is entered: with a way back, as one of the main ones that everything starts from, or over the present
// one
enum class Way { Forward, Main, MainKept, Over };

struct Target {
    int id;
    const char* scene;
    Way way = Way::Forward;
    std::vector<int> locks = {};  // closed while all of these are
    std::function<Handover(const SCTransition&)> argument = {};
};

std::string firstParameter(const SCTransition& trns) { return trns.param.empty() ? "" : trns.param[0]; }

template <class Argument>
Handover page(const SCTransition& trns) {
    return trns.param ? Handover(Argument{firstParameter(trns)}) : Handover();
}

Handover map(const SCTransition&) { return Scenes::Map::Argument{}; }

Handover story(const SCTransition& trns) {
    return Scenes::Map::Argument{.quest_id = engine::parseNumber<int>(firstParameter(trns)).value_or(0),
                                 .is_move_story = true};
}

auto dungeons(int category) {
    return [category](const SCTransition&) { return Handover(Scenes::SpecialDungeonList::Argument{category, {}}); };
}

auto missions(int tab) {
    return [tab](const SCTransition&) { return Handover(Scenes::Society::Mission::Argument{.first_tab = tab}); };
}

const Target* find(int id) {
    static const Target targets[] = {
        {Menu::TITLE, "Title", Way::Main},
        {Menu::NOTICE, "Notice", Way::Over, {}, page<Scenes::Notice::Argument>},
        {Menu::HELP, "Help", Way::Over, {}, page<Scenes::Help::Argument>},
        {Menu::RULE, "Rule", Way::Over},
        {Menu::ACCOUNT_TRANSFER, "TransferEntry"},
        {Menu::FRIEND, "Friend", Way::Forward, {Lock::FRIEND}},
        {Menu::PRESENT, "Present"},
        {Menu::PROFILE, "Profile"},
        {Menu::SETTING, "Setting"},
        {Menu::HOME, "Home", Way::Main},
        {Menu::MENU, "Menu"},
        {Menu::ITEM, "ItemList"},

        {Menu::MAP, "Map", Way::Main, {Lock::MAINMENU_MAP}, map},
        {Menu::MAP_STORY, "Map", Way::Main, {}, story},
        {Menu::MAP_SP,
         "SpecialDungeon",
         Way::Forward,
         {Lock::SPECIAL_DUNGEON_AWAKEN, Lock::SPECIAL_DUNGEON_MAGATAMA, Lock::SPECIAL_DUNGEON_SECRET}},
        {Menu::MAP_GD, "Map", Way::MainKept, {Lock::GATE_DUNGEON}, map},
        {Menu::MAP_PVP, "Pvp", Way::Forward, {Lock::PVP}},
        {Menu::MAP_TOWER,
         "Park",
         Way::Forward,
         {Lock::TOWER},
         [](const SCTransition&) { return Handover(Scenes::Park::Argument{}); }},
        {Menu::MAP_SP_MAGATAMA, "SpecialDungeonList", Way::Forward, {Lock::SPECIAL_DUNGEON_MAGATAMA}, dungeons(2)},
        {Menu::MAP_SP_AWAKEN, "SpecialDungeonList", Way::Forward, {Lock::SPECIAL_DUNGEON_AWAKEN}, dungeons(1)},
        {Menu::MAP_SP_SECRET, "SpecialDungeonList", Way::Forward, {Lock::SPECIAL_DUNGEON_SECRET}, dungeons(3)},
        {Menu::MAP_SP_HERO, "SpecialDungeonList", Way::Forward, {}, dungeons(4)},

        {Menu::FACILITY, "Facility", Way::Main},
        {Menu::FACILITY_SOCIETY, "Society"},
        {Menu::FACILITY_FUSION, "Fusion", Way::Forward, {Lock::FACILITY_FUSION, Lock::FACILITY_FUSION_MULTI}},
        {Menu::FACILITY_BUILDUP,
         "Buildup",
         Way::Forward,
         {Lock::FACILITY_BUILDUP_AWAKEN, Lock::FACILITY_BUILDUP_CARD_SELL, Lock::FACILITY_BUILDUP_ENHANCE,
          Lock::FACILITY_BUILDUP_EVOLVE, Lock::FACILITY_BUILDUP_MAGATAMA, Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::FACILITY_PICTURES,
         "Pictures",
         Way::Forward,
         {Lock::FACILITY_PICTURES},
         [](const SCTransition&) { return Handover(Scenes::Pictures::Argument{}); }},
        {Menu::FACILITY_BLEND, "Blend", Way::Forward, {Lock::FACILITY_BLEND}},
        {Menu::FACILITY_DISPATCH, "Dispatch", Way::Forward, {Lock::FACILITY_DISPATCH}},
        {Menu::FACILITY_DAILY, "Daily", Way::Forward, {Lock::FACILITY_DAILY_SHOP}},
        {Menu::FACILITY_SHOP, "Shop", Way::Forward, {Lock::SHOP}},

        {Menu::SOCIETY_MISSION, "Society.Mission", Way::Forward, {Lock::MISSION}},
        {Menu::SOCIETY_RANKUP, "Society.Rankup", Way::Forward, {Lock::FAME_RANKUP}},
        {Menu::SOCIETY_FAMESHOP, "Society.Exchange", Way::Forward, {Lock::FAME_SHOP}},
        {Menu::SOCIETY_MISSION_ORDER, "Society.Mission", Way::Forward, {}, missions(0)},
        {Menu::SOCIETY_MISSION_NORMAL, "Society.Mission", Way::Forward, {Lock::MISSION}, missions(2)},
        {Menu::SOCIETY_MISSION_DAILY, "Society.Mission", Way::Forward, {Lock::MISSION}, missions(1)},
        {Menu::SOCIETY_MISSION_SUMMONER, "Society.Mission", Way::Forward, {Lock::MISSION_SUMMONER}, missions(3)},
        {Menu::SOCIETY_MISSION_EVENT, "Society.Mission", Way::Forward, {Lock::MISSION}, missions(3)},

        {Menu::BUILDUP_ENHANCE, "Enhance", Way::Forward, {Lock::FACILITY_BUILDUP_ENHANCE}},
        {Menu::BUILDUP_EVOLVE, "Evolve", Way::Forward, {Lock::FACILITY_BUILDUP_EVOLVE}},
        {Menu::BUILDUP_AWAKEN, "Awaken", Way::Forward, {Lock::FACILITY_BUILDUP_AWAKEN}},
        {Menu::BUILDUP_MAGATAMA, "Magatama.SelectDevil", Way::Forward, {Lock::FACILITY_BUILDUP_MAGATAMA}},
        {Menu::BUILDUP_SKILL_LEARN, "Learn", Way::Forward, {Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::BUILDUP_SKILL_POINT, "SkillPoint", Way::Forward, {Lock::FACILITY_BUILDUP_SKILL}},
        {Menu::BUILDUP_CARD_SELL, "DevilSale", Way::Forward, {Lock::FACILITY_BUILDUP_CARD_SELL}},

        {Menu::PARTY, "Party", Way::Main, {Lock::MAINMENU_COMP}},
        {Menu::GACHA, "Gacha", Way::Forward, {Lock::GACHA}},
    };
    const auto found = std::ranges::find(targets, id, &Target::id);
    return found == std::end(targets) ? nullptr : found;
}

}  // namespace

void Change(const std::shared_ptr<SCTransition>& trns) {
    if (trns && trns->id == Menu::TOLVANE_OFFER) return ZORNFW::VavoZura::Tolvane::Manager::Instance()->Offer();
    const Target* target = trns ? find(trns->id) : nullptr;
    if (!target) return;
    if (!target->locks.empty() && std::ranges::all_of(target->locks, Common::Context::IsLock))
        return Common::Context::DispLockMsg();
    const Handover argument = target->argument ? target->argument(*trns) : Handover();
    if (target->way == Way::Over) return Sys::Scene::Manager::Add(target->scene, argument);
    const bool isForward = target->way == Way::Forward;
    const AttributeRef attribute = isForward ? Attribute::BackableFade(argument) : Attribute::NoReturn(argument);
    attribute->clearStack = !isForward;
    attribute->unload = target->way == Way::Main;
    Sys::Scene::Manager::Change(target->scene, attribute);
}

}  // namespace Ashgrove::Game::Transition
