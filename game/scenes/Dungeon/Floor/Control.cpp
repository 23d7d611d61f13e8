/*
 * Shows the list of floors over a run in progress and turns the player's choice into a change of
 * scene. open() wires the list and the buttons to the other methods. A chosen floor starts the
 * dungeon scene anew with the run's parties and dungeon id, while the exit button has the server
 * suspend or end the run and then goes to the map. All state comes from the Argument.
 */
#include "game/scenes/Dungeon/Floor/Control.h"

#include "engine/canvas/Canvas.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/InfoView.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/common/ways/returns.h"
#include "game/http/define/Game.h"
#include "game/http/dungeon/messages.h"
#include "game/scenes/Dungeon/Argument.h"
#include "game/scenes/Dungeon/ways.h"
#include "game/scenes/DungeonSelect/Info/Argument.h"

namespace Ashgrove::Scenes::Dungeon::Floor {

// open() dereferences the dungeon record without a check, so the answer here is no when there is
// none.
Task<bool> Control::load() { co_return argument()->dungeon != nullptr; }

void Control::open() {
    const auto run = argument();
    const auto view = create<View>("Prefabs/Dungeon/Floor/dungeon_floor_select_ui");
    view->stages->Setup(*run->dungeon, run->nowFloor);
    view->stages->onFloor = [this](int floor) { OnFloorSelect(floor); };
    view->stages->onInfo = [this](const auto& info) { add(DungeonSelect::Info::Argument{info}); };
    view->btnExit->onClick.add([this] { act(DungeonExitProc()); });
    Common::UI::ButtonBack::Create(&view->node())->onClick = [this] { leave(); };
    const auto info = create<Common::UI::InfoView>("Prefabs/Common/UI/info");
    info->Setup(GetText("dungeon_menu_info_floor"));
    // Its own place is below all pop-ups.
    info->node().get<engine::Canvas>()->setSortingOrder(view->node().get<engine::Canvas>()->sortingOrder() + 1);
}

void Control::OnFloorSelect(int floor) {
    const auto run = argument();
    // The floor the party is on gets only a short message, and the list stays open for another
    // choice.
    if (floor == run->nowFloor) return Common::UI::FlyText::View::Add(GetText("dungeon_select_floor_ng_same"));
    change(Attribute::NoReturn(Scenes::Dungeon::Argument{run->mainParty, run->subParty, run->dungeonId, floor,
                                                         Server::Define::Game::GATE_DUNGEON_ENTRY_TYPE_JUMP}));
}

Routine Control::DungeonExitProc() {
    using namespace Http::Dungeon;
    const int index = co_await choice({.msg = GetText("dungeon_leave_dlg_msg"),
                                       .buttons = {dialogButton(ButtonColor::Blue, "game_cancel"),
                                                   dialogButton(ButtonColor::Yellow, "dungeon_leave_dlg_suspend"),
                                                   dialogButton(ButtonColor::Yellow, "dungeon_leave_dlg_quit")}});
    // Buttons count from 0, so 0 is cancel, 1 suspend and 2 quit. A negative answer counts as
    // cancel too.
    if (index < 1) co_return;
    const auto run = argument();
    const auto& at = run->up_info;
    // Quitting sends only the result, while suspending sends the place, direction, points and
    // steps kept in up_info.
    const auto reply = co_await (
        index == 2 ? ask(GateDungeonResultRequest::Create(int(DungeonResult::Abondoned)))
                   : ask(GateDungeonSuspendRequest::Create(at.map_pos, at.map_dir, at.dp, at.steps, run->mainParty),
                         {.indicator = false}));
    reply.code < 0 ? Common::Static::ReturnTitle() : change(toMap());
}

}  // namespace Ashgrove::Scenes::Dungeon::Floor
