#pragma once

#include "game/scenes/Init/Scene.h"

namespace Ashgrove::Http {
struct GetUrlResponse;
}

namespace Ashgrove::Scenes::Init {

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnInit() override;
    void StartControl() override;

private:
    void requestDirectory();
    void enter(const Http::GetUrlResponse& directory);
    void requestLoadInfo();
    void loadCatalogue();
    void askForUpdate();

    bool isVersionUp_ = false;  // the client is too old for the servers
};

}  // namespace Ashgrove::Scenes::Init
