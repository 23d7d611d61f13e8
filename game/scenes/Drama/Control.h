#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/Drama/Argument.h"

namespace Ashgrove::Game::Drama {
class DramaPlayer;
}

namespace Ashgrove::Scenes::Drama {

// Tells a story on the whole screen, and goes on.
class Control : public Common::Scene::With<Argument> {
protected:
    Task<bool> load() override;
    void show() override;
    Routine begin() override;
    void back() override {}
    void end() override;

private:
    Task<bool> fetch(std::string path);

    Ref<Game::Drama::DramaPlayer> player_;
    engine::RunningRoutine telling_;
};

}  // namespace Ashgrove::Scenes::Drama
