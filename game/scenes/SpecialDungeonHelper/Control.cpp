/*
 * Lets the player pick a helper for the quest in the argument and goes on to the party screen with
 * both. The secret lesson points at the skip button instead, and then the battle is prepared
 * without a helper.
 */
#include "game/scenes/SpecialDungeonHelper/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/BattleSpecialDungeonParty/Argument.h"

namespace Ashgrove::Scenes::SpecialDungeonHelper {

Task<bool> Control::load() {
    const auto quest = argument()->quest;
    // A missing quest fails the load before its id is read, so goOn can count on one.
    co_return quest&& co_await fetch(quest->id);
}

Routine Control::begin() {
    const auto lesson = argument()->igt;
    if (!lesson || lesson->id != Server::Define::Tutorial::INGAME_SECRET_QUEST_MAP) co_return;
    // The lesson travels on by this path alone; a helper picked by hand passes null.
    if (co_await Game::Tutorial::step(lesson, 5, {view->btnSkip})) goOn(nullptr, lesson);
}

void Control::back() { leave(Result{}); }

void Control::goOn(const HelperRef& helper, Game::Tutorial::Lesson lesson) {
    const auto given = argument();
    go(BattleSpecialDungeonParty::Argument{.dungeon = given->dungeon,
                                           .quest = given->quest,
                                           .areaName = given->quest->name,
                                           .helper = helper,
                                           .igt = std::move(lesson)});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper
