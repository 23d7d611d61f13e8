/*
 * Lets the player choose a helper for a story quest, then passes quest and helper on to the party
 * screen. A tap on the list and the end of the lesson both leave through goOn, and only the latter
 * carries a lesson along.
 */
#include "game/scenes/Helper/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/BattleQuestParty/Argument.h"

namespace Ashgrove::Scenes::Helper {

Task<bool> Control::load() {
    const auto quest = argument()->quest;
    // Without a quest nothing is fetched, and loading fails.
    co_return quest&& co_await fetch(quest->id);
}

// The tutorial waits for a day on which somebody can come.
Routine Control::begin() {
    if (!dueLesson || dueLesson->id != Server::Define::Tutorial::INGAME_COOP_SELECT) co_return;
    if (helpers.empty() || helpers.front()->is_lock) co_return;
    const auto ending = co_await Game::Tutorial::step(dueLesson, 1, {view->firstLine()});
    // Only a tap goes on, with the first helper; after another ending the player stays at the
    // list.
    if (ending.how == Game::Tutorial::Ending::Tapped) goOn(helpers.front(), dueLesson);
}

void Control::goOn(const HelperRef& helper, Game::Tutorial::Lesson lesson) {
    const auto given = argument();
    go(BattleQuestParty::Argument{.dungeon = given->dungeon,
                                  .quest = given->quest,
                                  .areaName = given->areaName,
                                  .helper = helper,
                                  .igt = std::move(lesson)});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Helper
