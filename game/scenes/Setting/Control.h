#pragma once

#include "game/scenes/Setting/Scene.h"

namespace Ashgrove::Common::UI {
class ButtonBack;
}

namespace Ashgrove::Scenes::Setting {

class View;

class Control : public Common::Scene::ControlOf<Scene, Model> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

protected:
    void destroyed() override;

private:
    void save();

    engine::Ref<View> view_;
    engine::Ref<Common::UI::ButtonBack> btnBack_;
    std::string voice_;  // of the player's summoner
};

}  // namespace Ashgrove::Scenes::Setting
