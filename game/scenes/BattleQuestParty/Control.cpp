/*
 * Prepares the parties for a quest of the story or the park and enters the battle. load fails
 * without either quest, so that quest() can rely on one being there. The argument also carries the
 * tutorial's step, which teachParties reads to choose the next part. start asks areReady, decides
 * whether the story is told first and hands both quest and battle to enterQuest.
 */
#include "game/scenes/BattleQuestParty/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Game.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Scenes::BattleQuestParty {

namespace Numbers = Server::Define::Game;
namespace Lessons = Server::Define::Tutorial;
namespace Tutorial = Game::Tutorial;

namespace {

int mightOf(const Game::Party::Party& party) {
    int might = 0;
    for (const auto& devil : party.members()) might += devil.hpmx + devil.patk + devil.pdef + devil.matk + devil.mdef;
    return might;
}

// Nobody is taught to go with a weaker party than their first.
bool isSecondAsStrong(const std::vector<Game::Party::PartyRef>& parties) {
    // Equal might is enough: 900 against 900 passes, 899 doesn't. A single party never does.
    return parties.size() > 1 && mightOf(*parties[1]) >= mightOf(*parties[0]);
}

}  // namespace

const Http::Quest::SCQuestBase& Control::quest() const {
    // The story's quest wins if both are set, as it does in open and start.
    if (given_->quest) return *given_->quest;
    return *given_->quest_park;
}

bool Control::isTaught(int lesson) const { return Tutorial::isDue(given_->igt, lesson); }

// The argument keeps a tutorial's step, since each picker ends this screen.
Task<bool> Control::load() {
    given_ = argument();
    if (!given_->quest && !given_->quest_park) co_return false;
    if (!co_await fetch(false, quest().id)) co_return false;
    // A lesson that is already due in the argument is left alone, or its step would fall back to
    // 001 each time the screen returns from a picker.
    if (Tutorial::isDue(dueLesson) && !Tutorial::isDue(given_->igt)) {
        given_->igt = dueLesson;
        given_->progress = "001";
    }
    co_return true;
}

void Control::open() {
    const auto& story = given_->quest;
    story ? frameBriefing(Tab::Story, "bgm_map") : frameBriefing(Tab::Map, "bgm_park");
    const auto keys = slotKeys(story ? "QuestStoryParty" : "QuestParkParty", quest().pty);
    hidesLocks = story && isTaught(Lessons::INGAME_BATTLE_PARTY);
    // The tutorial fills the first party, and the one that it has the player try isn't for later quests.
    const auto rememberFirst = [&] {
        if (const auto all = model->Parties(); hidesLocks && keys.size() == 1 && !all.empty())
            Common::Static::Preference<int>{keys.front()}.set(all.front()->summonerId());
    };
    // Done on both sides of openBriefing, so that the key holds the first party's summoner before
    // that call and after it, whatever it stores itself.
    rememberFirst();
    openBriefing(keys, given_->helper);
    rememberFirst();

    view->showQuest(quest().name, quest().ap);
    view->showDifficulty(story ? story->lv : given_->quest_park->level);
    if (!story) return;
    if (story->ctgr >= Numbers::QUEST_CATEGORY_STORY_MAIN && story->ctgr <= Numbers::QUEST_CATEGORY_STORY_EVENT)
        view->addLabel(GetText("battle_party_category_" + std::to_string(story->ctgr)));
    for (const auto& devil : story->dvls) view->addDevil(devil);
}

Routine Control::begin() {
    if (isTaught(Lessons::INGAME_COOP_SELECT)) act(Tutorial::teach(given_->igt, {rows.front()->goHelper}, 2));
    if (isTaught(Lessons::INGAME_BATTLE_PARTY) && parties.front()) act(teachParties());
    return {};
}

void Control::back() { leave(Result{}); }

// The pickers play the parts between these.
Routine Control::teachParties() {
    const Lesson lesson = given_->igt;
    const Ref<Game::Party::RowView> row = rows.front();
    if (given_->progress == "001") {
        if (!co_await Tutorial::step(lesson, 1, {row->slots[Game::Party::lessonSlot]})) co_return;
        // Set before pickDevil ends the screen, so that the next begin goes on from 003 and
        // doesn't ask for the devil again.
        given_->progress = "003";
        pickDevil(parties.front(), Game::Party::lessonSlot, lesson);
    } else if (given_->progress == "003" && isSecondAsStrong(model->Parties())) {
        if (!co_await Tutorial::step(lesson, 3, {row->btnChange})) co_return;
        given_->progress = "005";
        pickParty(0, lesson);
    } else {
        // Step 005 comes here, and so does 003 when the second party is weaker or there is none;
        // the change of party is then left out.
        const Ending ending = co_await Tutorial::step(lesson, 5, {view->btnBattle});
        // Any ending that counts as true finishes the lesson, but only a tap starts the battle as
        // well.
        if (ending) co_await Tutorial::finish(lesson);
        if (ending.how == Ending::Tapped) co_await start();
    }
}

Routine Control::start() {
    const auto story = given_->quest;
    // A tower quest of the park goes without the warning about full boxes.
    const bool dropsNothing = !story && quest().ctgr == Numbers::QUEST_CATEGORY_TOWER;
    if (!co_await areReady(dropsNothing ? "" : Game::Prize::boxFullText(model->is_magatama_max, model->is_card_max)))
        co_return;
    const bool isKnown = story && (story->is_rd || session.toldStories.contains(story->drm));
    // Only a known story is skipped, and only with DramaSkip on. A new one is told even then, and
    // a known one is told again with it off.
    const bool isTold = story && !(isKnown && Common::Static::DramaSkip.get());
    const Battle::Argument battle{.areaName = given_->areaName, .isCleared = quest().is_clr, .isPark = !story};
    // The quest is remembered for its dungeon only once enterQuest has succeeded.
    if (co_await enterQuest(quest(), battle, isTold ? story->drm : "") && given_->dungeon)
        Common::Static::Preference<int>{"QuestStoryID_" + std::to_string(given_->dungeon->id)}.set(quest().id);
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleQuestParty
