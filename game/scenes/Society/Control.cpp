/*
 * Runs the front hall of the society, from where counters lead to missions, exchange and ranks.
 * What happens on entry depends on what receive noted from the scene the player came back from:
 * begin picks the welcome, the send-off, the fame lesson or a plain greeting. The fame lesson hops
 * between scenes, so its progress lives in the hasSeen flags rather than in one routine.
 */
#include "game/scenes/Society/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/features/order/orders.h"
#include "game/http/define/Tutorial.h"
#include "game/http/society/messages.h"
#include "game/http/tutorial/messages.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Society/Exchange/Argument.h"
#include "game/scenes/Society/Exchange/Control.h"
#include "game/scenes/Society/Mission/Argument.h"
#include "game/scenes/Society/Mission/Control.h"
#include "game/scenes/Society/Rankup/Argument.h"
#include "game/scenes/Society/Rankup/Control.h"

namespace Ashgrove::Scenes::Society {

namespace Tutorial = Game::Tutorial;

void Control::receive(const Handover& result) {
    // Ends the first visit: from here load asks for the ordinary society data and begin skips the
    // welcome.
    isBack_ = true;
    // Unlike the ranks and the exchange, missions count as seen only if their result says that the
    // tutorial goes on.
    if (const auto missions = result.as<Mission::Result>()) hasSeenMissions_ = missions->is_tutorial_next;
    if (result.as<Rankup::Result>()) hasSeenRanks_ = true;
    if (result.as<Exchange::Result>()) hasSeenExchange_ = true;
}

Task<bool> Control::load() {
    const auto take = [this](const auto& reply) {
        if (!reply) return false;
        is_clear_mission_ = reply->is_clear_mission;
        is_rankup_ = reply->is_rankup;
        return true;
    };
    if (isFirstVisit()) co_return take(co_await ask(Http::Tutorial::TutorialSocietyRequest::Create()));
    co_return take(co_await ask(Http::Society::SocietyRequest::Create()));
}

void Control::open() {
    enter({.tab = Tab::Facility, .title = "society_title", .banner = "society_msg", .chat = Chat::Normal});
    view_ = create<View>("Prefabs/Society/society_ui");
    view_->Setup(is_clear_mission_, is_rankup_);
    view_->SetAnim(isBack_);
    view_->onCounter = [this](View::Counter counter) {
        // The counter's value is the index, so the order has to match that of View::Counter.
        const Sys::Scene::Destination counters[] = {Mission::Argument(), Exchange::Argument(), Rankup::Argument()};
        go(counters[counter]);
    };
}

Routine Control::begin() {
    namespace Serif = Game::Facility::Serif;
    // The first case that holds wins, so a lesson replaces the spoken greeting.
    if (isFirstVisit()) {
        act(welcome());
    } else if (hasSeenMissions_) {
        act(sendOff());
    } else if (isFameLessonDue()) {
        act(explainFame());
    } else {
        const auto line = is_clear_mission_ ? Serif::GetSocietyEntryMissionClear() : Serif::GetSocietyEntry();
        view_->LoadChara(line.text, line.voice);
    }
    return {};
}

void Control::back() { leave(Result{}); }

bool Control::isFameLessonDue() const {
    return Tutorial::isDue(argument()->igt, Server::Define::Tutorial::INGAME_FAME_SHOP);
}

// Shows the newest order between two parts of the story, then sends the player to the missions,
// whose result decides whether sendOff follows.
Routine Control::welcome() {
    co_await view_->settled();
    co_await Tutorial::tell(session.TutorialPrefix + "014");
    co_await Game::Order::showNewest();
    co_await Tutorial::tell(session.TutorialPrefix + "015", {view_->button(View::Missions)});
    go(Mission::Argument{.is_tutorial = true});
}

Routine Control::sendOff() {
    co_await view_->settled();
    co_await Tutorial::tell(session.TutorialPrefix + "017", {menuBar()->button(Game::MainMenu::View::Type::Open)});
    change(Attribute::NoReturn(Facility::Argument{.is_tutorial = true, .is_tutorial_next = true}));
}

// Leads to the ranks, then to the exchange, and ends here; or wherever its story can't be had.
Routine Control::explainFame() {
    const auto lesson = argument()->igt;
    co_await view_->settled();
    // The latest flag is tested first, as hasSeenRanks_ may still be set by then. Step 2 leads to
    // the ranks, step 5 to the exchange, and 7 closes the lesson; step 6 is told in the exchange
    // itself.
    if (hasSeenExchange_) {
        co_await Tutorial::teach(lesson, {}, 7);
    } else if (hasSeenRanks_) {
        if (co_await Tutorial::step(lesson, 5, {view_->button(View::Exchange)}))
            co_return go(Exchange::Argument{lesson});
    } else if (co_await Tutorial::step(lesson, 2, {view_->button(View::Ranks)})) {
        co_return go(Rankup::Argument{lesson});
    }
    // Reached when the lesson has ended or a step failed; the branches that go on to another scene
    // have returned by now.
    view_->LoadChara();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Exchange::Control>();
    all.screen<Mission::Control>();
    all.screen<Rankup::Control>();
    all.components<View>();
    all.components<Exchange::View, Exchange::LineView, Exchange::ItemView, Exchange::ConfirmView>();
    all.components<Mission::View, Mission::ItemView>();
    all.components<Rankup::View, Rankup::ItemView, Rankup::GaugeView>();
}

}  // namespace Ashgrove::Scenes::Society
