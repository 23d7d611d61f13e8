#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/DevilSkillSimple/Argument.h"

namespace Ashgrove::Scenes::DevilSkillSimple {

class View;

// Explains a skill over any screen that lists some.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
private:
    void open() override;
    void back() override { act(close()); }

    Routine close();

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::DevilSkillSimple
