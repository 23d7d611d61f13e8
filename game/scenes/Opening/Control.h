#pragma once

#include "game/scenes/Opening/Scene.h"

namespace Ashgrove::Scenes::Opening {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;
    void OnEnd() override;

    // Asks whether the player wants to leave the movie.
    void Skip();

private:
    void tellError();
    void TransferScene();

    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Opening
