/*
 * Ties the movie's scene to its Control: it sets the interface group, keeps the Argument it
 * receives in arg and overrides what going back does.
 */
#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Opening/Argument.h"

namespace Ashgrove::Scenes::Opening {

class Control;

// The movie with which the story begins.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "opening"; }

    std::shared_ptr<Argument> arg;

protected:
    void OnBackScene() override;

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { arg = std::move(argument); }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Opening
