#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/Naming/Argument.h"

namespace Ashgrove::Scenes::Naming {

class CheckDialogView;
class View;

// A new player decides who they are.
class Control : public Common::Scene::With<Argument> {
    void open() override;
    void back() override;
    Routine createUser(std::string name, bool is_male);

    Ref<View> view_;
    Ref<CheckDialogView> dialog_;
};

}  // namespace Ashgrove::Scenes::Naming
