/*
 * Hands the shown draw to the result screen; an empty model stands in by default.
 */
#pragma once

#include "game/scenes/GachaScene/Model.h"

namespace Ashgrove::Scenes::GachaScene::GachaResult {

struct Argument {
    static constexpr const char* scene = "GachaScene.GachaResult";
    std::shared_ptr<const Model> model = std::make_shared<Model>();
};

}  // namespace Ashgrove::Scenes::GachaScene::GachaResult
