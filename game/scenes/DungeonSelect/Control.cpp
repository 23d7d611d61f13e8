/*
 * Lets the player choose a floor of a gate dungeon and hands the choice on to the party screen.
 * load asks the server for the lobby by the area's id, and open builds the view from it and ties
 * floors, info and moon to their actions. begin may then run a lesson that leads to the party
 * screen by itself. These steps read lobby_ without checking it, so load must have succeeded
 * before them.
 */
#include "game/scenes/DungeonSelect/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/dungeon/MoonView.h"
#include "game/features/dungeon/rules.h"
#include "game/features/payment/recover.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/BattleDungeonParty/Argument.h"
#include "game/scenes/DungeonSelect/Info/Argument.h"
#include "game/scenes/DungeonSelect/Info/Control.h"

namespace Ashgrove::Scenes::DungeonSelect {

void View::Setup(const Http::Dungeon::SCDungeon& dungeon) {
    // An end_ts of 0 means that the dungeon doesn't close; then the sign for that replaces the
    // remaining time.
    restTimeView->node().setActive(dungeon.end_ts != 0);
    goAlwaysOpen->setActive(dungeon.end_ts == 0);
    restTimeView->Setup(dungeon.end_ts);
    stages->Setup(dungeon);
    size_t floors = 0;
    for (const auto& stage : dungeon.stages) floors += stage.floors.size();
    // The background grows with the number of floors but has at least ten tiles: if bg_hight were
    // 4, 60 floors would get 15 tiles and 20 floors still 10.
    for (int tiles = std::max(10, int(float(floors) / bg_hight)); tiles > 0; --tiles)
        Common::UI::ImageLoader::Request(
            ZORNFW::uGUI::Manager::Create<engine::RawImage>("Prefabs/DungeonSelect/dungeon_select_bg_item",
                                                            {.root = trsContentBGRoot}),
            bg_filename);
}

void View::lateUpdate() {
    // The background moves more slowly than the list if bg_move is above 1, and never below its
    // starting place when the list is pulled past its end.
    trsContentBGRoot->rect()->setAnchoredPosition({0, std::max(0.0f, stages->scrolled() / bg_move)});
}

Task<bool> Control::load() {
    lobby_ = co_await ask(Http::Dungeon::GateDungeonRequest::Create(argument()->areaID));
    if (!lobby_) co_return turnsBack();
    Game::PlayerInfo::Model::Setup(lobby_->usr);
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::Map,
           .music = "bgm_gd",
           .banner = "dungeon_select_msg",
           .back = true,
           .resources = Resources::DevilBuster,
           .chat = Chat::Normal});
    setTitle(lobby_->dungeon->name);
    view_ = create<View>("Prefabs/DungeonSelect/dungeon_select_ui");
    view_->Setup(*lobby_->dungeon);
    view_->stages->onFloor = [this](int floor) { act(choose(floor)); };
    view_->stages->onInfo = [this](const auto& info) { add(Info::Argument{info}); };
    if (const auto moon = Game::Dungeon::MoonView::Create(lobby_->moon, view_->trsMoonRoot))
        moon->onClick = [this](const auto& age) { act(Game::Dungeon::explain(age)); };
}

Routine Control::begin() {
    // The lesson is left out when the player comes back from the party screen, or when the server
    // sent none.
    if (hasBeenAtParty_ || !lobby_->igt || lobby_->igt->id == 0) co_return;
    const auto ending = co_await Game::Tutorial::step(lobby_->igt, 1, {view_->stages->TutorialPos()});
    // A tap on the lesson leads to floor 1 of the first stage, without the stamina check that
    // choose makes.
    if (ending.how == Game::Tutorial::Ending::Tapped) goToParty(0, 1, lobby_->igt);
}

Routine Control::choose(int floor) {
    // The cost in AP belongs to the stage, so the floor's stage is looked up first. Without enough
    // stamina the player stays on this screen.
    const size_t stage = Game::Dungeon::stageIndex(*lobby_->dungeon, floor);
    if (co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, lobby_->dungeon->stages[stage]->ap))
        goToParty(int(stage), floor, {});
}

void Control::goToParty(int stage, int floor, std::shared_ptr<Http::Tutorial::SCInGameTutorial> lesson) {
    go(BattleDungeonParty::Argument{argument()->areaID, lobby_->dungeon, lobby_->moon, stage, floor,
                                    std::move(lesson)});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Info::Control>();
    all.components<View, Info::View, Info::MagaSeriesView>();
}

}  // namespace Ashgrove::Scenes::DungeonSelect
