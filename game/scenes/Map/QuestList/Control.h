#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Map/QuestList/Argument.h"
#include "game/scenes/Map/QuestList/View.h"

namespace Ashgrove::Scenes::Map::QuestList {

// Where the player chooses a quest of the story, below its area's landmark.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    Routine begin() override;

private:
    Routine welcome();
    Routine explain();
    Task<bool> pointAtTab(Game::Tutorial::Lesson lesson, Game::MainMenu::View::Type tab);
    Routine choose(StoryQuest quest);

    std::shared_ptr<Argument> given_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Map::QuestList
