/*
 * Prepares the parties for a quest of a special dungeon and enters the battle. load fails unless
 * both dungeon and quest are given, so the other methods dereference them freely. The quest's
 * category decides which slot keys are used, whether a full box is warned of and what the battle
 * is told.
 */
#include "game/scenes/BattleSpecialDungeonParty/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

namespace Numbers = Server::Define::Game;

namespace {

const char* prefixOf(int category) {
    switch (category) {
        case Numbers::QUEST_CATEGORY_SP_AWAKEN:
            return "QuestAwakeParty";
        case Numbers::QUEST_CATEGORY_SP_SECRET:
            return "QuestSecretParty";
        case Numbers::QUEST_CATEGORY_SP_HERO:
            return "QuestHeroParty";
        // A category without a case of its own shares these keys.
        default:
            return "QuestMagatamaParty";
    }
}

}  // namespace

Task<bool> Control::load() {
    given_ = argument();
    co_return given_->dungeon && given_->quest&& co_await fetch(false);
}

void Control::open() {
    const auto& quest = *given_->quest;
    frameBriefing(Tab::Map, "bgm_drama_danger");
    openBriefing(slotKeys(prefixOf(quest.ctgr), quest.pty), given_->helper);
    view->showQuest(quest.name, quest.ap);
    // 0 means that the dungeon has no end of its own: 0 and a quest's 500 show 500, while 900 and
    // 500 show 900.
    view->showEnd(given_->dungeon->end_ts != 0 ? given_->dungeon->end_ts : quest.end_ts);
    if (quest.dvl) view->addDevil(*quest.dvl);
}

Routine Control::begin() {
    // Taken out of the argument even if it isn't the lesson for this screen.
    const Lesson lesson = std::exchange(given_->igt, {});
    if (!lesson || lesson->id != Server::Define::Tutorial::INGAME_SECRET_QUEST_MAP) co_return;
    co_await Game::Tutorial::teach(lesson, {view->btnBattle}, 6);
}

void Control::back() { leave(Result{}); }

Routine Control::start() {
    const auto& quest = *given_->quest;
    const bool dropsStones = quest.ctgr == Numbers::QUEST_CATEGORY_SP_MAGATAMA;
    // Only a magatama quest can warn, and never about cards.
    if (!co_await areReady(Game::Prize::boxFullText(dropsStones && model->is_magatama_max, false))) co_return;
    const Battle::Argument battle{.areaName = given_->areaName,
                                  .isSecretDungeon = quest.ctgr == Numbers::QUEST_CATEGORY_SP_SECRET};
    if (co_await enterQuest(quest, battle))
        Common::Static::Preference<int>{"QuestSpDungeonID_" + std::to_string(given_->dungeon->id)}.set(quest.id);
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty
