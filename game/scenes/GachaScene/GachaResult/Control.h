#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/GachaScene/GachaResult/Argument.h"
#include "game/scenes/GachaScene/GachaResult/View.h"

namespace Ashgrove::Scenes::GachaScene::GachaResult {

// What a draw has brought, at a glance; and the offer that it has opened.
class Control : public Common::Scene::With<Argument> {
protected:
    void open() override;
    Routine begin() override;

private:
    std::shared_ptr<const Model> model_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::GachaScene::GachaResult
