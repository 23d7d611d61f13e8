#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/dungeon/StageList.h"
#include "game/scenes/Dungeon/Floor/Argument.h"

namespace Ashgrove::Scenes::Dungeon::Floor {

struct View : engine::Component {
    Ref<Game::Dungeon::StageList> stages;
    Ref<engine::Button> btnExit;
    FIELDS(stages, btnExit)
};

// During a run: to another floor that the player has reached, or out of the dungeon, for a while or for good.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    Task<bool> load() override;
    void open() override;

    void OnFloorSelect(int floor);
    Routine DungeonExitProc();
};

}  // namespace Ashgrove::Scenes::Dungeon::Floor
