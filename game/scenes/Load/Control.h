#pragma once

#include "game/common/connect/Files.h"
#include "game/scenes/Load/Scene.h"

namespace Ashgrove::Scenes::Load {

class View;

class Control : public Common::Scene::ControlOf<Scene, Model, Result> {
public:
    void OnStart() override;

protected:
    void update() override;

private:
    Routine load();

    engine::Ref<View> view_;
    Common::Files files_;
    bool isLoading_ = false;
};

}  // namespace Ashgrove::Scenes::Load
