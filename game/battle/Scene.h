#pragma once

#include "game/battle/ai/AutoMode.h"
#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/flow/Control.h"
#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Battle {

class SceneControl;

// The screen of a battle. It leads to the result, and nothing leads back into it.
class Scene : public Common::Scene::Of<SceneControl> {
public:
    Scene() { uiGroup = "battle"; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument);
    RECEIVES(Argument)
};

// Plays the battle frame by frame.
class SceneControl : public Common::Scene::ControlOf<Scene> {
public:
    void begin(const Argument& argument);
    void OnStart() override;

protected:
    void update() override;
    void destroyed() override;

private:
    void showResult();

    std::shared_ptr<GameManager> battle_;  // none when the server's reply made no battle
    Show show_;
    Connect connect_;
    ComputerPlayer computer_;
    AutoMode auto_;
    std::unique_ptr<Control> flow_;
};

}  // namespace Ashgrove::Scenes::Battle
