#pragma once

#include "game/scenes/Drama/Scene.h"

namespace Ashgrove::Scenes::Drama {

class Control : public Common::Scene::ControlOf<Scene, Model> {
public:
    void StartControl() override { scene_->OnNextScene(model_->nextId, model_->nextAttr); }
};

}  // namespace Ashgrove::Scenes::Drama
