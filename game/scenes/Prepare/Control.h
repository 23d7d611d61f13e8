#pragma once

#include "game/scenes/Prepare/Scene.h"

namespace Ashgrove::Scenes::Prepare {

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
};

}  // namespace Ashgrove::Scenes::Prepare
