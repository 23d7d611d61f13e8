#pragma once

#include "game/scenes/Home/Scene.h"

namespace Ashgrove::Scenes::Home {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void askToLeave();

private:
    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Home
