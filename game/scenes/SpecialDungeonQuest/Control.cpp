/*
 * Shows one dungeon's quests and takes the chosen one to the helpers once the player has the
 * stamina. What is on screen lives in shown_, a copy of the argument; a fetch updates both, so
 * that coming back finds the newer records. A dungeon that is gone or has no open quest is left
 * after a notice, at the start or when its time is up. The secret lesson runs through several
 * scenes: step 1 here, 2 in the list, 3 among the categories, 4 here again and 5 at the helpers.
 */
#include "game/scenes/SpecialDungeonQuest/Control.h"

#include "framework/time/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/payment/recover.h"
#include "game/features/setting/graphic/Screen.h"
#include "game/features/specialdungeon/kinds.h"
#include "game/features/specialdungeon/tiles.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/DevilUseRanking/Argument.h"
#include "game/scenes/Drop/Argument.h"
#include "game/scenes/Result/Argument.h"
#include "game/scenes/SpecialDungeonHelper/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

using namespace Server::Define::Tutorial;
namespace Dungeons = Game::SpecialDungeon;
namespace Tutorial = Game::Tutorial;

void Control::receive(const Handover& result) {
    // Without a category, load has to ask the server again.
    if (result.as<Scenes::Result::Result>()) argument()->category = {};  // a battle has changed things
}

Task<bool> Control::load() {
    shown_ = *argument();
    argument()->tutorial_data = {};  // not again when the player comes back here
    // From the helpers a battle may have been fought. Without a reply the quests stay as they were.
    const bool isFromHelpers = closedScene() == SpecialDungeonHelper::Argument::scene;
    if (!shown_.category || isFromHelpers) co_await fetch();
    // Comes after the fetch, as that may have brought a lesson from the server, which is dropped
    // as well.
    if (isFromHelpers) shown_.tutorial_data = {};
    // The fetch's own result doesn't count: old records will do, and just a missing category fails
    // the load.
    co_return shown_.category != nullptr;
}

Task<bool> Control::fetch() {
    const auto reply = co_await ask(Http::SpecialDungeon::SpecialDungeonListRequest::Create(shown_.sdCategory));
    if (!reply) co_return false;
    Game::PlayerInfo::Model::Setup(reply->usr);
    shown_.category = reply->category;
    // Cleared first, so that a dungeon the server no longer lists ends up null and counts as
    // closed. An id of 0 takes the first record that isn't null.
    shown_.dungeon = {};
    for (size_t i = 0; i < reply->dungeons.size() && !shown_.dungeon; ++i)
        if (const auto dungeon = reply->dungeons[i];
            dungeon && (shown_.dungeonID == 0 || dungeon->id == shown_.dungeonID))
            shown_.dungeon = dungeon;
    argument()->category = shown_.category;  // for when the player comes back here
    argument()->dungeon = shown_.dungeon;
    // A lesson handed over goes before the server's.
    if (!shown_.tutorial_data) shown_.tutorial_data = reply->igt;
    co_return true;
}

void Control::open() {
    const auto kind = Dungeons::kindOf(shown_.sdCategory);
    frameWith(shown_.category->name, kind ? kind->questBanner : "");
    // There is no view_ in this case; begin finds the dungeon closed and leaves before anything
    // uses it.
    if (!shown_.dungeon) return;

    view_ = create<View>("Prefabs/SpecialDungeonQuest/special_dungeon_quest_ui");
    // A kind without a list has no tile for the single dungeon, so the category's is shown at the
    // top.
    if (kind && !kind->hasList)
        Dungeons::DungeonTypeItemView::Create(*shown_.category, view_->trs_prefab, false);
    else
        Dungeons::DungeonItemView::Create(shown_.category->type, *shown_.dungeon, true, view_->trs_prefab, false);
    view_->txtDesc->setText(shown_.dungeon->drop ? shown_.dungeon->drop->desc : "");
    view_->btnDrop->onClick.add([this] { add(Drop::Argument{shown_.dungeon->drop}); });
    view_->btnSetting->onClick.add([this] { add(Setting::Argument()); });
    listQuests();
}

void Control::listQuests() {
    const auto& quests = shown_.dungeon->quests;
    // Kept per dungeon, so each list opens at its own last quest.
    const int lastPlayed =
        Common::Static::Preference<int>{"QuestSpDungeonID_" + std::to_string(shown_.dungeon->id)}.get();
    const Ref<Node> list = view_->trsContentRoot;
    Quest before;
    for (size_t i = 0; i < quests.size(); ++i) {
        if (!quests[i]) continue;
        if (!firstQuest_) firstQuest_ = quests[i];
        // Done before this quest's card is made, so the children are the cards above it: for the
        // third card the list moves by 2 * pitch.
        if (quests[i]->id == lastPlayed)
            list->rect()->setAnchoredPosition({0, view_->pitch * float(list->childCount())});
        const auto card = Game::QuestList::SpecialDungeon::ItemView::Create(quests[i], false, list);
        card->onQuest = [this](const Quest& quest) { act(choose(quest)); };
        // Captured by value, so each card keeps the quest before it; the first has null.
        card->onClosed = [before](const Quest&) { explainLock(before); };
        card->onUseRanking = [this](const Quest& quest) {
            if (quest->usages.empty()) return act(reads(GetText("special_dungeon_use_ranking_data_none")));
            go(DevilUseRanking::Argument{quest->usages});
        };
        before = quests[i];
    }
}

// Each quest opens the next.
void Control::explainLock(const Quest& before) {
    // If the second quest is closed and the first not cleared, the first is named. With no quest
    // before it, or that one cleared, the general words are shown.
    Common::UI::FlyText::View::Add(before && !before->is_clr ? GetText("special_dungeon_quest_locked", before->name)
                                                             : GetText("special_dungeon_not_open"));
}

Routine Control::begin() {
    // Has to come first: the lesson and the clock below read the dungeon and the view, which may
    // both be missing.
    if (isClosed()) co_return act(leaveClosedDungeon());
    act(explain());
    // An end of 0 means that no time is set, so nothing is waited for.
    if (shown_.dungeon->end_ts == 0) co_return;
    // Goes on once the end has passed and this screen is in control, so the notice does not come
    // up under another scene.
    while (ZORNFW::Common::Time::Manager::clientTime() <= shown_.dungeon->end_ts || !isInControl())
        co_await engine::nextFrame;
    act(closeInTime());
}

void Control::back() { leave(Result{}); }

bool Control::isClosed() const {
    const auto isOpen = [](const Http::Quest::SCQuestSpecialDungeon& quest) { return quest.is_opn; };
    // A dungeon without quests is closed too, since none_of is true for an empty range.
    return !shown_.dungeon || std::ranges::none_of(shown_.dungeon->quests, isOpen);
}

// Unless a command or an event keeps it open.
Routine Control::closeInTime() {
    // Without a reply the player stays, as nothing shows that the dungeon has closed.
    if (co_await fetch() && isClosed()) co_await leaveClosedDungeon();
}

Routine Control::leaveClosedDungeon() {
    co_await reads(GetText("special_dungeon_gone"));
    back();
}

Routine Control::explain() {
    const Lesson lesson = shown_.tutorial_data;
    if (!Tutorial::isDue(lesson)) co_return;
    if (lesson->id == INGAME_AWAKEN_QUEST || lesson->id == INGAME_MAGATAMA_QUEST) {
        // The same button is explained in both lessons, but it is step 4 of awakening and step 2
        // of magatama.
        co_await Tutorial::teach(lesson, {view_->btnDrop}, lesson->id == INGAME_AWAKEN_QUEST ? 4 : 2);
    } else if (lesson->id != INGAME_SECRET_QUEST_MAP) {
        co_return;
    } else if (shown_.category->type != Server::Define::Game::DUNGEON_TYPE_SECRET) {
        // In another category the lesson shows the way back and goes with the result, so that the
        // list can take it up at step 2.
        if (co_await Tutorial::step(lesson, 1, {backButton()->ButtonObj()})) leave(Result{lesson});
    } else if (firstQuest_ && co_await Tutorial::step(lesson, 4, {view_->trsContentRoot->child(0)})) {
        lesson_ = lesson;  // also for a quest that is chosen after a refill
        co_await choose(firstQuest_);
    }
}

// Taken by value, as the routine may outlast the record that the card's handler was given.
Routine Control::choose(Quest quest) {
    // If the stamina is lacking and not refilled, the player stays here. lesson_ is null unless
    // step 4 was reached.
    if (co_await Game::Recover::hasStamina(Game::PlayerInfo::ResourceType::AP, quest->ap))
        go(SpecialDungeonHelper::Argument{shown_.dungeon, quest, lesson_});
}

// Also enters the graphics settings, which open on top of the quests.
void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Common::Scene::With<Setting::Argument, Game::Setting::Graphic::Screen>>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest
