/*
 * Shows the two parties for a floor of the gate dungeon and moves into the dungeon with them. load
 * reports failure without a dungeon, which is why open may dereference it. Both start and the
 * lesson end in moveDungeon, which goes on only if areReady agrees.
 */
#include "game/scenes/BattleDungeonParty/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/dungeon/toDungeon.h"
#include "game/features/prize/prizes.h"

namespace Ashgrove::Scenes::BattleDungeonParty {

Task<bool> Control::load() {
    given_ = argument();
    co_return given_->dungeon&& co_await fetch(false);
}

void Control::open() {
    frameBriefing(Tab::Map, "bgm_gd", "battle_party_dungeon_msg");
    openBriefing({"GateDungeonParty_1", "GateDungeonParty_2"}, nullptr, false);
    const auto& dungeon = *given_->dungeon;
    const size_t index = size_t(given_->stage_idx);
    // An index past the end gives no stage and a cost of 0: with 3 stages, 2 is the last that
    // counts.
    const auto stage = index < dungeon.stages.size() ? dungeon.stages[index] : nullptr;
    view->showQuest(dungeon.name, stage ? stage->ap : 0);
    view->addLabel(GetText("dungeon_select_floor_prefix", given_->floor));
    view->showEnd(dungeon.end_ts);
}

Routine Control::begin() {
    // The lesson is taken out of the argument, so a second begin with it teaches nothing.
    if (const Lesson lesson = std::exchange(given_->tutorial_data, {}); lesson && lesson->id != 0) act(teach(lesson));
    return {};
}

void Control::back() { leave(Result{}); }

Routine Control::start() { return moveDungeon(Game::Prize::boxFullText(model->is_magatama_max, model->is_card_max)); }

Routine Control::teach(Lesson lesson) {
    if ((co_await Game::Tutorial::step(lesson, 2, {view->btnBattle})).target != 0) co_return;
    if (co_await Game::Tutorial::finish(lesson)) co_await moveDungeon("");
}

Routine Control::moveDungeon(std::string warning) {
    if (!co_await areReady(warning)) co_return;
    const Dungeon::Argument floor{
        .main = numberIn(0), .sub = numberIn(1), .dungeon = given_->areaID, .floor = given_->floor};
    change(Game::Dungeon::toDungeon(floor));
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleDungeonParty
