#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Map/Panel/Argument.h"
#include "game/scenes/Map/Panel/View.h"

namespace Ashgrove::Scenes::Map::Panel {

// Where the player chooses between the story, the gate dungeon, the special dungeons, the park and the arena.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

private:
    // While the party is in the gate dungeon, a tap offers to end that instead.
    void leadOn(const Ref<engine::Button>& button, std::function<void()> way);
    Routine welcome();
    Routine explain();
    Task<std::shared_ptr<Http::Tutorial::SCInGameTutorial>> leadsTo(int tutorial, Ref<engine::Button> tile);
    Routine offerToEndRun();
    Routine endRun();
    Routine enterGate(bool warnsOfFullBoxes);
    Routine afterCountDown();
    Routine refresh();

    std::shared_ptr<Http::Map::MapResponse> map_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Map::Panel
