#pragma once

#include "game/common/connect/Files.h"
#include "game/common/scene/Screen.h"
#include "game/scenes/Load/Argument.h"

namespace Ashgrove::Scenes::Load {

class View;

// Gives the player something to read while the files of the next scene are loaded.
class Control : public Common::Scene::With<Argument> {
protected:
    void open() override;
    void back() override {}
    void update() override;

private:
    Routine fetch();

    Ref<View> view_;
    Common::Files files_;
    bool isLoading_ = false;
};

}  // namespace Ashgrove::Scenes::Load
