#pragma once

#include "game/scenes/Naming/Scene.h"

namespace Ashgrove::Common::UI {
class ButtonBack;
}

namespace Ashgrove::Scenes::Naming {

class CheckDialogView;
class View;

class Control : public Common::Scene::ControlOf<Scene, Model> {
public:
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;
    void OnBack();

private:
    void createUser(const std::string& name, bool is_male);

    engine::Ref<View> view_;
    engine::Ref<Common::UI::ButtonBack> btnBack_;
    engine::Ref<CheckDialogView> dialog_;
};

}  // namespace Ashgrove::Scenes::Naming
