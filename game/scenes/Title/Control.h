#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Http {
struct LoginResponse;
}

namespace Ashgrove::Scenes::Title {

class View;

// The gate to the game: from here the player logs in, and goes on where they left off.
class Control : public Common::Scene::With<Argument> {
public:
    // For developers and tests: where the next login leads, in place of Home.
    static inline std::function<void()> afterLogin;

private:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;
    void back() override { act(askToQuit()); }
    void hide() override;

    // The way into the game. What fails leads back to the first step of the client.
    Routine start();
    Task<bool> beginsAnew();
    Task<bool> registAccount();
    void enter(const Http::LoginResponse& reply);
    Routine goOn(std::shared_ptr<const Http::LoginResponse> player);
    Routine askToQuit();

    engine::Ref<View> view_;
    bool isRegistAccount_ = false;  // the account is new
};

}  // namespace Ashgrove::Scenes::Title
