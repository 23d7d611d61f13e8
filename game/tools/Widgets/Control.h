#pragma once

#include "game/tools/Widgets/Scene.h"

namespace Ashgrove::Scenes::Widgets {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnStart() override;

private:
    void show(const std::string& page);

    engine::Ref<View> view_;
    engine::Ref<engine::Node> page_;
};

}  // namespace Ashgrove::Scenes::Widgets
