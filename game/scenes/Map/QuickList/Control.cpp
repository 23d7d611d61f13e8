/*
 * Fills fixed slots with the story's next quest and the logged ones, and leads to the one that is
 * tapped. addRow() picks a row or a card by the kind of quest in the entry and ties it to
 * chooseStory() or chooseSpecial(), each of which relies on its kind being set.
 */
#include "game/scenes/Map/QuickList/Control.h"

#include "game/common/settings/preferences.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/quest/cards.h"
#include "game/features/specialdungeon/kinds.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"

namespace Ashgrove::Scenes::Map::QuickList {

void Control::open() {
    const auto given = argument()->quick;
    const Http::Map::SCQuick quick = given ? *given : Http::Map::SCQuick();
    const auto view = create<View>("Prefabs/Map/QuickList/quick_list_ui");
    view->wall->onClick = [this] { back(); };
    view->goNoStory->setActive(!addRow(quick.story, view->trsStoryRoot, true));
    // The shorter of the two lists sets the limit: five logs on three slots fill three. One filled
    // slot is enough to hide the notice.
    for (size_t i = 0; i < std::min(quick.logs.size(), view->trsLogRoot.size()); ++i)
        if (addRow(quick.logs[i], view->trsLogRoot[i], false)) view->goNoLogs->setActive(false);
    frame({.title = "map_quick_title", .banner = "map_quick_msg", .back = true, .resources = Resources::Map});
}

bool Control::addRow(const Entry& entry, const Ref<Node>& slot, bool is_story) {
    // An entry with both kinds of quest is shown as a story quest. One that is null or has neither
    // adds nothing.
    if (entry && entry->qst) {
        const auto row = Game::QuestList::Normal::ListView::Create(slot);
        row->Setup(entry->qst, entry->qst->lv, is_story);
        // Capturing the shared pointer keeps the entry alive, since the local copy of the list is
        // gone once open() returns.
        row->onQuest = [this, entry](const auto&) { chooseStory(entry); };
    } else if (entry && entry->qsd) {
        const auto card = Game::QuestList::SpecialDungeon::ItemView::Create(entry->qsd, true, slot);
        card->onQuest = [this, entry](const auto&) { chooseSpecial(entry); };
        card->onClosed = [this](const auto&) { act(reads(GetText("map_quick_close"))); };
    }
    return slot->childCount() > 0;
}

void Control::chooseStory(const Entry& entry) {
    using namespace Server::Define::Game;
    constexpr int followed[] = {QUEST_CATEGORY_STORY_MAIN, QUEST_CATEGORY_STORY_SUB, QUEST_CATEGORY_DRAMA,
                                QUEST_CATEGORY_LEVELING};
    // A tap on a quest of another category has no effect.
    if (std::ranges::count(followed, entry->qst->ctgr) == 0) return;
    Common::Static::QuestLevel.set(entry->qst->lv);  // the tab on which it is
    go(Map::Argument{.quick = entry, .quest = entry->qst});
}

void Control::chooseSpecial(const Entry& entry) {
    // A category without a known kind is ignored. dng_id goes before sd_id: 0 and 7 give 7, while
    // 4 and 7 give 4.
    if (const auto kind = Game::SpecialDungeon::kindOfQuest(entry->qsd->ctgr))
        go(SpecialDungeonQuest::Argument{.areaName = entry->qsd->name,
                                         .sdCategory = kind->type,
                                         .dungeonID = entry->dng_id != 0 ? entry->dng_id : entry->sd_id});
}

}  // namespace Ashgrove::Scenes::Map::QuickList
