#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/GachaScene/Argument.h"
#include "game/scenes/GachaScene/View.h"

namespace Ashgrove::Scenes::GachaScene {

// The devils of a draw come through the gate, one after the other, and are then listed together.
class Control : public Common::Scene::With<Argument> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override {}
    void end() override;

private:
    std::shared_ptr<const Model> model_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::GachaScene
