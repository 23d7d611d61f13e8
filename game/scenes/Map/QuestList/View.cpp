/*
 * Shows the quests of an area, one level at a time. Setup() keeps the full list, locks the tabs
 * above the opened level and starts on the remembered one. showLevel() filters that list into
 * quest_list_, which the rows read by index, so it must be refilled before showRows().
 */
#include "game/scenes/Map/QuestList/View.h"

#include "game/common/settings/preferences.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Map::QuestList {

using Server::Define::Game::QUEST_LEVEL_INFERNO;
using Server::Define::Game::QUEST_LEVEL_NORMAL;

void View::Setup(const Http::Map::SCDungeon& area, int questID, int storyID) {
    stock_quest_list_ = area.qsts;
    questID_ = questID;
    using Row = Game::QuestList::Normal::ListView;
    dressRows<Row>(*rscrV, [this, storyID](Row& row, size_t index) {
        const StoryQuest& quest = quest_list_[index];
        row.onQuest = [this](const StoryQuest& chosen) { onQuest(chosen); };
        row.Setup(quest, quest->lv, quest->id == storyID);
    });

    // Keeps the upper bound of the clamp below from falling under its lower one, which std::clamp
    // does not allow.
    const int opened = std::clamp(area.opn_lv, QUEST_LEVEL_NORMAL, QUEST_LEVEL_INFERNO);
    for (int level = QUEST_LEVEL_NORMAL; level <= QUEST_LEVEL_INFERNO; ++level) {
        tab->SetText(level - 1, levelName(level));
        // Levels count from 1 and tabs from 0: inferno is level 3 on tab 2, and reports level 2
        // when locked.
        if (level > opened) tab->SetLock(level - 1, [this, level] { onClickLock(level - 1); });
    }
    // The remembered level may come from another area: 3 with only 2 opened gives 2.
    const int first = std::clamp(Common::Static::QuestLevel.get(), QUEST_LEVEL_NORMAL, opened);
    tab->SetOn(first - 1);
    tab->onChangeTab = [this](int index) { showLevel(index + 1); };
    showLevel(first);
}

std::string View::levelName(int level) {
    constexpr const char* keys[] = {"quest_level_normal", "quest_level_hard", "quest_level_inferno"};
    return GetText(keys[level - 1]);
}

void View::showLevel(int level) {
    Common::Static::QuestLevel.set(level);
    quest_list_.clear();
    for (size_t i = 0; i < stock_quest_list_.size(); ++i)
        if (const StoryQuest quest = stock_quest_list_[i]; quest && quest->lv == level) quest_list_.push_back(quest);
    goEmpty->setActive(quest_list_.empty());
    showRows(*rscrV, quest_list_.size(), focusIndex());
}

// The wished quest, or the nearest open one before it.
size_t View::focusIndex() const {
    size_t lastOpen = 0;
    for (size_t i = 0; i < quest_list_.size(); ++i) {
        // Updated before the comparison, so an open wished quest finds itself. If only the first
        // of three is open and the third is wished, the result is 0.
        if (quest_list_[i]->is_opn) lastOpen = i;
        if (quest_list_[i]->id == questID_) return lastOpen;
    }
    return 0;
}

}  // namespace Ashgrove::Scenes::Map::QuestList
