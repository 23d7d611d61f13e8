#pragma once

#include "game/common/ui/Tab.h"
#include "game/common/ui/rows.h"
#include "game/features/quest/cards.h"
#include "game/http/map/records.h"

namespace Ashgrove::Scenes::Map::QuestList {

using Game::QuestList::StoryQuest;

// The quests of an area, one difficulty at a time.
class View : public engine::Component {
public:
    // The story goes on with the quest storyID.
    void Setup(const Http::Map::SCDungeon& area, int questID, int storyID);
    static std::string levelName(int level);
    Ref<Node> hardTab() const { return tab->node().child(1); }

    engine::Action<const StoryQuest&> onQuest;
    engine::Action<int> onClickLock;  // with the level that has to be cleared first

    Ref<engine::Button> btnDrop, btnSetting;
    Ref<Common::UI::Wall> wall;

private:
    void showLevel(int level);
    size_t focusIndex() const;

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    Ref<Node> goEmpty;
    FIELDS(btnDrop, btnSetting, wall, tab, rscrV, goEmpty)

    Http::Array<Http::Quest::SCQuestStory> stock_quest_list_;
    std::vector<StoryQuest> quest_list_;
    int questID_ = 0;
};

}  // namespace Ashgrove::Scenes::Map::QuestList
