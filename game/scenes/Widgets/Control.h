/*
 * Declares the control of the widget page, which keeps its view as the parent for samples.
 */
#pragma once

#include "game/scenes/Widgets/Scene.h"

namespace Ashgrove::Scenes::Widgets {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;

private:
    void addButtons();
    void addSamples();

    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Widgets
