/*
 * Fetches the dungeons of one category into a listing, shows them, and sends the chosen one on to
 * its quests. The listing is the shared state: a new fetch replaces it, using the awakening
 * command updates it in place, and showAnew then fills the same view again. When a countdown ends,
 * one delayed refresh is started however many timers run out. Lessons from the server or the
 * argument are explained on the tiles and handed on to the next scene or back to the last.
 */
#include "game/scenes/SpecialDungeonList/Control.h"

#include "engine/world/waits.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/agreesTo.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/specialdungeon/kinds.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Item.h"
#include "game/http/define/Tutorial.h"
#include "game/http/item/messages.h"
#include "game/http/master/master.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

using namespace Server::Define::Tutorial;
using Server::Define::Item::AWAKEN_COMMAND_1D;
namespace Tutorial = Game::Tutorial;

namespace {

// For the tutorial's words.
void nameDungeon(const Http::SpecialDungeon::SCDungeon& dungeon) {
    static const std::map<int, std::string> materials = {
        {203, "Light"}, {204, "Dark"}, {205, "Neutral"}, {206, "Law"}, {207, "Chaos"}};
    ZORNFW::Text::Manager::SetSystemData("dungeon_name", dungeon.name);
    // Dungeon 204 gives "Dark". Any other id outside the table sets an empty text, so that the
    // last dungeon's word does not linger.
    ZORNFW::Text::Manager::SetSystemData("dungeon_item",
                                         materials.contains(dungeon.id) ? materials.at(dungeon.id) : "");
}

}  // namespace

void Control::receive(const Handover& result) {
    // The quests' answer replaces the lesson even when it is null, so a lesson that is over does
    // not start again here.
    if (const auto quests = result.as<SpecialDungeonQuest::Result>()) argument()->igt = quests->tutorial_data;
}

Task<bool> Control::load() { return fetch(); }

Task<bool> Control::fetch() {
    const auto reply = co_await ask(Http::SpecialDungeon::SpecialDungeonListRequest::Create(argument()->category));
    if (!reply) co_return false;
    Game::PlayerInfo::Model::Setup(reply->usr);
    // Replaced after a reply has come, so a failed refresh leaves the old listing in use.
    listing_ = reply;
    co_return true;
}

void Control::open() {
    const auto kind = Game::SpecialDungeon::kindOf(listing_->category->type);
    frameWith(listing_->category->name, kind ? kind->listBanner : "");
    view_ = create<View>("Prefabs/SpecialDungeonList/special_dungeon_list_ui");
    view_->Setup(*listing_);
    view_->onClick = [this](const Dungeon& dungeon) { enter(dungeon); };
    // A tile that has closed offers the command too, with words of its own.
    view_->onInvalid = [this] {
        act(offerCommand("special_dungeon_use_awaken_command_2", "special_dungeon_not_open"));
    };
    view_->onClickAwakenCommand = [this] {
        // While an event or an earlier command is at work, a click does nothing and no item is
        // spent.
        if (listing_->is_event || listing_->awaken_comannd_ts > 0) return;
        act(offerCommand("special_dungeon_use_awaken_command", "special_dungeon_not_have_item"));
    };
    view_->onTimeout = [this] {
        // Several tiles and the command's own timer can run out together; the running wait stands
        // for them all.
        if (!waitingToRefresh_.isRunning()) waitingToRefresh_ = run(afterCountDown());
    };
}

Routine Control::begin() {
    // The server's lesson goes before the one that was handed over.
    const Lesson lesson = listing_->igt ? listing_->igt : argument()->igt;
    if (Tutorial::isDue(lesson)) act(explain(lesson));
    co_return;
}

void Control::back() { leave(Result{}); }

Routine Control::explain(Lesson lesson) {
    if (lesson->id == INGAME_SECRET_QUEST_MAP) {
        if (co_await Tutorial::step(lesson, 2, {backButton()->ButtonObj()})) leave(Result{lesson});
        co_return;
    }
    const auto& tiles = view_->tiles();
    const auto isOpen = [](const View::Tile& tile) { return tile.dungeon->is_open; };
    const auto opened = std::ranges::find_if(tiles, isOpen), closed = std::ranges::find_if_not(tiles, isOpen);
    // With no dungeon open there is no tile to point at or to enter.
    if (opened == tiles.end()) co_return;

    // A copy, because View::Setup clears the tiles that the iterator points into, and the dungeon
    // is needed after the waits.
    const Dungeon dungeon = opened->dungeon;
    Tutorial::Ending ending;
    if (lesson->id == INGAME_MAGATAMA_QUEST) {
        ending = co_await Tutorial::step(lesson, 1, {opened->view});
    } else if (lesson->id == INGAME_AWAKEN_QUEST) {
        nameDungeon(*dungeon);
        // With every dungeon open the middle target is empty, but it keeps its place so that the
        // tile stays target 2.
        const auto untilOpen = closed == tiles.end() ? Tutorial::Target() : closed->view->restTimeView;
        ending = co_await Tutorial::step(lesson, 3, {opened->view->restTimeView, untilOpen, opened->view});
    }
    // Target 0 is the tile itself in the magatama lesson and its remaining time in the awakening
    // one, where 2 is the tile. Target 1, the closed dungeon's time, enters nothing.
    if (ending.target == 0 || ending.target == 2) enter(dungeon, lesson);
}

void Control::enter(const Dungeon& dungeon, Lesson lesson) {
    go(SpecialDungeonQuest::Argument{listing_->category, dungeon, dungeon->name, listing_->category->type, dungeon->id,
                                     std::move(lesson)});
}

Routine Control::offerCommand(const char* question, const char* whenNone) {
    // The count is checked before the question, so the player is not asked about an item that
    // isn't there.
    if (listing_->item_num < 1) co_return Common::UI::FlyText::View::Add(GetText(whenNone));
    const auto& command = Common::Context::FindItem(AWAKEN_COMMAND_1D);
    if (!co_await agreesTo("item_list_use_text", command ? GetText(question, command->name) : "")) co_return;
    const auto reply = co_await ask(Http::Item::ItemUseRequest::Create(AWAKEN_COMMAND_1D, 1));
    if (!reply) co_return;
    // The reply brings all that the command changes, so no second fetch is needed before the view
    // is filled.
    listing_->item_num = reply->num;
    listing_->awaken_comannd_ts = reply->time_awaken_comannd;
    listing_->dungeons = reply->dungeons;
    co_await showAnew();
}

Routine Control::afterCountDown() {
    // After the second it waits on until this screen is in control, so the refresh does not start
    // behind another one.
    co_await engine::seconds(1);
    while (!isInControl()) co_await engine::nextFrame;
    act(refresh());
}

Routine Control::refresh() {
    if (co_await fetch()) co_await showAnew();
}

Routine Control::showAnew() {
    // This is no coroutine itself: the view is filled at the call, and the routine returned is
    // just the notice to be read.
    view_->Setup(*listing_);
    return reads(GetText("special_dungeon_use_awaken_command_used"));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonList
