#pragma once

#include "game/scenes/Caution/Scene.h"

namespace Ashgrove::Scenes::Caution {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

private:
    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Caution
