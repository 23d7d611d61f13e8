/*
 * Runs the park event from the server's reply: load fetches it and settles the level, open builds
 * the view and wires its actions, and begin starts a due lesson and then waits for the event's
 * end. The reply in park_ feeds the view, the drop list and the closing time, so load must have
 * succeeded before the others run.
 */
#include "game/scenes/Park/Control.h"

#include "framework/time/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Manager.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Park/DropListView.h"
#include "game/scenes/Park/QuestList/Argument.h"
#include "game/scenes/Park/QuestList/Control.h"

namespace Ashgrove::Scenes::Park {

using Common::Static::ParkLevel;

Task<bool> Control::load() {
    park_ = co_await ask(Http::Park::ParkRequest::Create());
    if (!park_) co_return turnsBack();
    // The stored level is limited to what the areas offer: 5 with a highest of 3 becomes 3.
    // Without quests the highest is 0, which becomes 1.
    level_ = std::max(std::min(ParkLevel.get(), MaxLevel(park_->areas)), 1);
    ParkLevel.set(level_);
    co_return co_await needs({View::SceneBGFile});
}

void Control::open() {
    frame({.tab = Tab::Map,
           .music = "bgm_park",
           .title = "park_title",
           .banner = "park_info",
           .back = true,
           .resources = Resources::Park,
           .chat = Chat::Normal});
    view_ = create<View>("Prefabs/Park/park_ui");
    view_->Setup(*park_, level_);
    view_->Focus(areaToShow(park_->areas, argument()->initQuestID));
    view_->onSetLevel = [this](int level) { chooseLevel(level); };
    view_->onDrop = [this] { act(DropListView::show(park_->areas, level_)); };
    view_->onParkArea = [this](const SCParkArea& area, engine::Color color) {
        view_->Focus(area.id);
        add(QuestList::Argument{area, color, level_});
    };
}

Routine Control::begin() {
    // A lesson in the reply with a nonzero id goes before the one in the argument.
    const auto lesson = park_->igt && park_->igt->id != 0 ? park_->igt : argument()->igt_data;
    if (Game::Tutorial::isDue(lesson, Server::Define::Tutorial::INGAME_TOWER)) act(explain(lesson));
    co_await closeAtEnd();
}

// The level is stored first, because the park is opened anew and load reads it from there. The
// empty argument drops initQuestID, so the view then shows the last area with an open quest.
void Control::chooseLevel(int level) {
    ParkLevel.set(level);
    change(Attribute::NoReturn(Argument{}));
}

Routine Control::explain(Game::Tutorial::Lesson lesson) {
    if (park_->areas.begin() != park_->areas.end()) view_->Focus((*park_->areas.begin()).id);
    co_await Game::Tutorial::teach(lesson, {view_->firstArea()}, 2);
}

// Also while an area's quests lie over the park.
Routine Control::closeAtEnd() {
    while (ZORNFW::Common::Time::Manager::clientTime() <= park_->end_time) co_await engine::nextFrame;
    const engine::Hold hold;
    co_await reads(GetText("park_limit_time_msg"), GetText("park_limit_time_title"));
    Sys::Scene::Manager::Change(Sys::Scene::anew(Map::Argument()));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<QuestList::Control>();
    all.components<View, AreaItemView, DropListView, DropItemView, QuestList::View, QuestList::ItemView>();
}

}  // namespace Ashgrove::Scenes::Park
