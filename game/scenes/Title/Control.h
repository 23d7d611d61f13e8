#pragma once

#include "game/scenes/Title/Scene.h"

namespace Ashgrove::Http {
struct LoginResponse;
}

namespace Ashgrove::Scenes::Title {

class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;
    void OnEnd() override;

    void askToQuit();

private:
    // The way into the game, step by step. What fails leads back to the first step of the client.
    void registAccount();
    void login();
    void enter(const Http::LoginResponse& reply);
    void askForUpdate();
    void loadMasterData();
    void goOn();

    engine::Ref<View> view_;
    bool isRegistAccount_ = false;  // the account is new
    std::shared_ptr<const Http::LoginResponse> loginData_;
};

}  // namespace Ashgrove::Scenes::Title
