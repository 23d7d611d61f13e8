/*
 * Runs the screen from which the player goes to the story, the gate dungeon or the other places to
 * fight. load() takes over the map reply, open() wires the tiles, and begin() starts welcome(),
 * which shows the news and then either teaches or offers to end a gate run. The routines share
 * map_, which is the argument's own object, so a change they make in it is seen by its other
 * holders. As long as gd->is_ply is set, the tiles wired with leadOn() start endRun() instead of
 * leading on.
 */
#include "game/scenes/Map/Panel/Control.h"

#include "engine/world/waits.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/agreesTo.h"
#include "game/features/dungeon/ScheduleView.h"
#include "game/features/dungeon/toDungeon.h"
#include "game/features/order/orders.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/http/dungeon/messages.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Map/QuickList/Argument.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/Pvp/Argument.h"
#include "game/scenes/SpecialDungeon/Argument.h"

namespace Ashgrove::Scenes::Map::Panel {

using namespace Server::Define::Tutorial;
namespace Tutorial = Game::Tutorial;

namespace {

bool tellsOfNewFloors(const Tutorial::Lesson& lesson) {
    constexpr int news[] = {DUNGEON_FLOOR_OPEN_3, DUNGEON_FLOOR_OPEN_5, DUNGEON_FLOOR_OPEN_7, DUNGEON_FLOOR_OPEN_9};
    return std::ranges::count(news, lesson->id) > 0;
}

}  // namespace

Task<bool> Control::load() {
    map_ = argument()->map;
    // open() and the routines dereference map_ without a check, so a missing map is reported here.
    co_return map_ != nullptr;
}

void Control::open() {
    view_ = create<View>("Prefabs/Map/Panel/map_btn");
    view_->Setup(*map_);
    leadOn(view_->story.btn, [this] { leave(); });
    leadOn(view_->park.btn, [this] { go(Park::Argument{}); });
    leadOn(view_->arena.btn, [this] { go(Pvp::Argument()); });
    leadOn(view_->btnQuickList, [this] { add(QuickList::Argument{map_->qck}); });
    leadOn(view_->special.btn, [this] {
        // A lesson that explain() deals with on this very screen is not passed on: INGAME_MAP
        // gives nullptr, while a lesson outside this group goes along to the special dungeons.
        const bool isPanelsOwn = map_->igt && (map_->igt->id == INGAME_MAP || tellsOfNewFloors(map_->igt));
        go(SpecialDungeon::Argument{isPanelsOwn ? nullptr : map_->igt});
    });
    view_->gate.btn->onClick.add([this] { act(enterGate(true)); });
    view_->btnGDInfo->onClick.add(
        [this] { own(Game::Dungeon::ScheduleView::Create())->onClickMoveGD = [this] { act(enterGate(false)); }; });
    view_->restTimeView->onTimeout = [this] { run(afterCountDown()); };
    frame({.tab = Tab::Map, .resources = Resources::MapBtn, .chat = Chat::Normal});
}

void Control::leadOn(const Ref<engine::Button>& button, std::function<void()> way) {
    // is_ply is read at the tap and not when the tile is wired, so the tiles lead on again as soon
    // as offerToEndRun() has cleared it.
    button->onClick.add([this, way] { map_->gd->is_ply ? act(endRun()) : way(); });
}

Routine Control::begin() {
    act(welcome());
    co_return;
}

void Control::back() { change(Sys::Scene::anew(Home::Argument())); }

Routine Control::welcome() {
    co_await Game::Order::showNewest();
    // Only a player who came for the story and still has a run open is asked at once. Leaving then
    // depends on is_ply, which stays set if the offer is declined or the request fails.
    if (!argument()->is_story || !map_->gd->is_ply) co_return co_await explain();
    co_await offerToEndRun();
    if (!map_->gd->is_ply) leave();
}

Routine Control::explain() {
    using Common::Context::IsInGameTutorialList;
    using Common::Context::IsLock;
    namespace Lock = Server::Define::LockMenu;
    const Tutorial::Targets tiles{view_->story.btn, view_->gate.btn, view_->special.btn, view_->park.btn,
                                  view_->arena.btn};
    // igt goes before igt_dng. Lessons about new floors are taught from either, INGAME_MAP only
    // from igt and with is_igt set; with any other lesson the routine ends, and the two leads
    // further down are not tried.
    if (const Tutorial::Lesson lesson = map_->igt ? map_->igt : map_->igt_dng) {
        if (tellsOfNewFloors(lesson)) co_return co_await Tutorial::teach(lesson, tiles);
        if (lesson != map_->igt || lesson->id != INGAME_MAP || !argument()->is_igt) co_return;
        // The quest list's pointAtTab() plays steps 1 and 2 of this lesson before the player gets
        // here, hence the 3.
        co_await Tutorial::teach(lesson, tiles, 3);
    } else if (map_->gd->is_ply) {
        co_return;  // neither of the places below can be entered now
    } else if (!IsLock(Lock::SPECIAL_DUNGEON_AWAKEN) && IsInGameTutorialList(INGAME_AWAKEN_QUEST)) {
        if (const auto due = co_await leadsTo(INGAME_AWAKEN_QUEST, view_->special.btn))
            go(SpecialDungeon::Argument{due});
    } else if (!IsLock(Lock::TOWER) && IsInGameTutorialList(INGAME_TOWER)) {
        if (const auto due = co_await leadsTo(INGAME_TOWER, view_->park.btn)) go(Park::Argument{.igt_data = due});
    }
}

// The tutorial, if it is due and the player has tapped where it points.
Task<std::shared_ptr<Http::Tutorial::SCInGameTutorial>> Control::leadsTo(int tutorial, Ref<engine::Button> tile) {
    // Only a tap sets hasBeenLed, so after another ending the lead can be tried again, but after a
    // tap neither of the two leads is.
    if (session.hasBeenLed) co_return nullptr;
    const Tutorial::Lesson lesson = co_await Tutorial::check(tutorial);
    if (!lesson || (co_await Tutorial::step(lesson, 1, {tile})).how != Tutorial::Ending::Tapped) co_return nullptr;
    session.hasBeenLed = true;
    co_return std::make_shared<Http::Tutorial::SCInGameTutorial>(*lesson);
}

Routine Control::offerToEndRun() {
    if (!co_await agreesTo("dungeon_leave_dlg_quit", GetText("map_gate_dungeon_playing"))) co_return;
    if (!co_await ask(Http::Dungeon::GateDungeonResultRequest::Create(
            Server::Define::Game::GATE_DUNGEON_RESULT_TYPE_RESTART_CANCEL)))
        co_return;
    // Changed only once the server has replied, since callers read is_ply to learn whether the run
    // has really ended.
    map_->gd->is_ply = false;
    view_->showGate(*map_->gd);
}

// What had to wait for the end follows it.
Routine Control::endRun() {
    co_await offerToEndRun();
    // With is_ply cleared, welcome() goes on to explain() after the news, so the offer is not made
    // a second time.
    if (!map_->gd->is_ply) co_await welcome();
}

Routine Control::enterGate(bool warnsOfFullBoxes) {
    // The pointer is copied, so this routine keeps working on the same state even if refresh()
    // replaces map_->gd while the question is open.
    const auto gate = map_->gd;
    if (!gate->is_ply) {
        if (gate->is_opn) go(DungeonSelect::Argument{gate->id});
        co_return;
    }
    const std::string warning = Game::Prize::boxFullText(gate->is_mgtm_mx, gate->is_crd_mx);
    // The gate tile passes true; the way through the schedule view passes false and skips the
    // question.
    if (warnsOfFullBoxes && !warning.empty() && !co_await agreesTo("quest_ok", warning)) co_return;
    change(Game::Dungeon::toDungeon({.is_restart = true}));
}

Routine Control::afterCountDown() {
    // A closed gate counted down to its start, so it is opened here without a request, and
    // showGate() begins the countdown to its end. An open gate has reached its end, and the new
    // state has to come from the server.
    if (!map_->gd->is_opn) {
        map_->gd->is_opn = true;
        co_return view_->showGate(*map_->gd);
    }
    co_await engine::seconds(1);
    while (!isInControl()) co_await engine::nextFrame;
    act(refresh());
}

Routine Control::refresh() {
    const auto reply = co_await ask(Http::Map::MapRequest::Create());
    if (!reply) co_return;
    Game::PlayerInfo::Model::Setup(reply->usr);
    // Members are replaced inside the shared object, not the object itself, so its other holders
    // see the new state. A reply without a gate gets a default one, because gd is dereferenced
    // without a check.
    map_->gd = reply->gd ? reply->gd : std::make_shared<Http::Map::SCGateDungeon>();
    map_->qck = reply->qck;
    map_->dngs = reply->dngs;
    view_->showGate(*map_->gd);
    co_await Game::Order::showNewest();
}

}  // namespace Ashgrove::Scenes::Map::Panel
