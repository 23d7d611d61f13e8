#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Park/QuestList/Argument.h"
#include "game/scenes/Park/QuestList/View.h"

namespace Ashgrove::Scenes::Park::QuestList {

// The quests of one of the park's areas, on the chosen level.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    Routine begin() override;
    void back() override { act(close()); }

private:
    Routine explainMissions();
    Routine start(Quest quest);
    Routine showRanking(int questId);
    Routine close();

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Park::QuestList
