#pragma once

#include "game/scenes/Logo/Scene.h"

namespace Ashgrove::Scenes::Logo {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

protected:
    void update() override;

private:
    engine::Ref<View> view_;
    bool timerEnable_ = false;
    float timer_ = 0;  // seconds
};

}  // namespace Ashgrove::Scenes::Logo
