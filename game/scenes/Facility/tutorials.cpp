/*
 * Holds the routines that speak to the player when the town opens: two for the first run, and a
 * welcome that shows the newest order and then a lesson that is due. A lesson either points at a
 * house and goes in, opens the main menu, or walks through a harvest. Each told part reports
 * whether to go on, and a routine stops at the first one that says no. What comes after, such as
 * telling the server or changing the scene, thus depends on the parts before it.
 */
#include "engine/base/Signal.h"
#include "framework/time/Manager.h"
#include "game/common/session/Session.h"
#include "game/features/facility/production.h"
#include "game/features/order/orders.h"
#include "game/features/services/EventTrackerPluginManager.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Facility/Control.h"
#include "game/scenes/Society/Argument.h"

namespace Ashgrove::Scenes::Facility {

namespace Houses = Server::Define::Facility;
namespace Lessons = Server::Define::Tutorial;
namespace Purse = Game::PlayerInfo::Model;
namespace Tutorial = Game::Tutorial;
using MenuButton = Game::MainMenu::View::Type;

namespace {

// The tutorials that point at a house and lead into it.
constexpr struct Signpost {
    // The part is the step of the lesson that is told in the town: 1 for four of them, 3 for the
    // two orders.
    int lesson, house, part;
} signposts[] = {
    {Lessons::INGAME_GACHA_FACILITY, Houses::GACHA, 1}, {Lessons::INGAME_FACILITY_UPGRADE, Houses::BUILDUP, 1},
    {Lessons::INGAME_FAME_SHOP, Houses::SOCIETY, 1},    {Lessons::INGAME_PICTURES, Houses::PICTURES, 1},
    {Lessons::INGAME_DO_ORDER_1, Houses::FUSION, 3},    {Lessons::INGAME_DO_ORDER_2, Houses::BUILDUP, 3}};

}  // namespace

Routine Control::leadToSociety() {
    co_await Tutorial::tell(session.TutorialPrefix + "013", {view_->building(Houses::SOCIETY)});
    change(Attribute::NoReturnFade(Society::Argument{.is_tutorial = true}));
}

// Comes again at the next login, unless all of it has been told.
Routine Control::finishFirstRun() {
    namespace Tracker = Common::EventTrackerPluginManager;
    if (!co_await Tutorial::play(session.TutorialPrefix + "018", {menuButton(MenuButton::Open)})) co_return;
    menuBar()->OnClickOpen(true);
    const Tutorial::Targets waysOn{menuButton(MenuButton::Home), menuButton(MenuButton::Story)};
    // The order of the conditions matters: the server is asked to finish after the last part has
    // been told, and the event is tracked after the server has replied.
    if (co_await Tutorial::play(session.TutorialPrefix + "019", waysOn) &&
        co_await ask(Http::Tutorial::TutorialFinishRequest::Create()))
        Tracker::TrackEvent(Tracker::Event::TutorialComplete);
}

// While a lesson speaks, the town's people stay away.
Routine Control::welcome() {
    co_await Game::Order::showNewest();
    // When no lesson is due, open() has already set up the people.
    if (!Tutorial::isDue(igt_)) co_return;
    co_await explain();
    // The lesson may have started the way into another scene, and then the people aren't needed
    // here any more.
    if (!isLeaving()) view_->charasView->Setup(town_->charas, town_->words);
}

// Reads igt_ without a check, so it may run only after isDue() has accepted the lesson.
Routine Control::explain() {
    if (igt_->id == Lessons::INGAME_MAINMENU_COMP) co_return co_await explainMenu();
    if (igt_->id == Lessons::INGAME_HARVEST) co_return co_await explainHarvest();

    const auto* post = std::ranges::find(signposts, igt_->id, &Signpost::lesson);
    const auto house = post != std::end(signposts) ? find(post->house) : nullptr;
    // A lesson without a signpost, or one whose house isn't in the town's records, ends here
    // without a word.
    if (!house) co_return;
    if (!co_await Tutorial::step(igt_, post->part, {view_->building(house->id)})) co_return;
    // The summoning's own lesson comes with the end of this one.
    if (igt_->id == Lessons::INGAME_GACHA_FACILITY && !co_await Tutorial::finish(igt_)) co_return;
    if (igt_->id == Lessons::INGAME_DO_ORDER_2) {
        Common::Context::RemoveInGameTutorialList(igt_->id);
        Tutorial::InGameTutorialEnd(igt_->id);
    }
    // Buildup is opened directly because enter() would give it an empty argument, and the lesson
    // has to go along.
    post->house == Houses::BUILDUP ? go(Buildup::Argument{igt_}) : enter(house->type);
}

Routine Control::explainMenu() {
    if (!co_await Tutorial::step(igt_, 1, {menuButton(MenuButton::Open)})) co_return;
    // The menu has to be open before the next part, which points at a button in it.
    menuBar()->OnClickOpen(true);
    if (co_await Tutorial::step(igt_, 2, {menuButton(MenuButton::Party)}) && co_await Tutorial::finish(igt_))
        co_await followTab(Tab::Party);
}

// The server pays this harvest when it hears that the tutorial has ended.
Routine Control::explainHarvest() {
    const auto mint = find(Houses::GOLD);
    if (!mint || !mint->product) co_return;
    // Points at both the house and its bubble, as a tap on either means a harvest.
    if (!co_await Tutorial::step(igt_, 1, {view_->building(mint->id), view_->bubble(mint->id)})) co_return;

    // The gain is a full store, however much has gathered. With 500 in the purse and a maximum of
    // 300, the count goes up to 800.
    const int gain = mint->product->resource_max, before = Purse::Macca();
    // Puts the moment of being full out of reach while the lesson goes on, because watchStores()
    // keeps reading this same record. The old time is kept in case the lesson breaks off.
    const int64_t fullBefore = std::exchange(mint->max_value_ts, INT64_MAX);
    // Lives in the routine's own frame, and so outlasts the wait below.
    const engine::Signal<> arrived;
    view_->TakeResource(mint->id, gain);
    Purse::ReloadValue(Purse::ValueType::MACCA, before + gain, view_->bubble(mint->id), {}, arrived);
    // A gain of 0 has nothing to wait for.
    if (gain > 0) co_await arrived.wait();
    // Breaking off the second part or failing to finish undoes the show: the purse goes back to
    // its old amount, 500 in the example, and the store to its old time.
    if (!co_await Tutorial::step(igt_, 2) || !co_await Tutorial::finish(igt_, mint->id)) {  // nothing was paid
        Purse::set(Game::PlayerInfo::ResourceType::Gold, before);
        mint->max_value_ts = fullBefore;
        co_return;
    }
    // No new record from the server is taken over here, so the store's next full time is worked
    // out from the clock.
    mint->max_value_ts = Game::Facility::fullTimeFrom(*mint, ZORNFW::Common::Time::Manager::clientTime());
    co_await Game::Order::showNewest();
}

}  // namespace Ashgrove::Scenes::Facility
