#pragma once

#include "game/features/quest/cards.h"
#include "game/features/specialdungeon/Screen.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

class View : public engine::Component {
public:
    Ref<Node> trs_prefab, trsContentRoot;  // for the dungeon's picture, and for its quests
    Ref<engine::Text> txtDesc;
    Ref<engine::Button> btnDrop, btnSetting;
    float pitch = 0;  // from one quest to the next
    FIELDS(trs_prefab, trsContentRoot, txtDesc, btnDrop, btnSetting, pitch)
};

// Where the player chooses a quest of a special dungeon.
class Control : public Common::Scene::With<Argument, Game::SpecialDungeon::Screen> {
protected:
    void receive(const Handover& result) override;
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

private:
    using Quest = Game::QuestList::SpecialQuest;
    using Lesson = std::shared_ptr<Http::Tutorial::SCInGameTutorial>;

    Task<bool> fetch();
    void listQuests();
    static void explainLock(const Quest& before);
    bool isClosed() const;
    Routine closeInTime();
    Routine leaveClosedDungeon();
    Routine explain();
    Routine choose(Quest quest);

    Argument shown_;
    Ref<View> view_;
    Quest firstQuest_;
    Lesson lesson_;  // that goes on with the chosen quest
};

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest
