#pragma once

#include "game/scenes/Title/Setting/Scene.h"

namespace Ashgrove::Game::Setting::Graphic {
class View;
}

namespace Ashgrove::Scenes::Title::Setting {

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

private:
    engine::Ref<Game::Setting::Graphic::View> view_;
};

}  // namespace Ashgrove::Scenes::Title::Setting
