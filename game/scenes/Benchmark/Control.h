#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/Benchmark/Score.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Benchmark {

class ModelView;
class View;

// Devils fight on a stage, once on each device, while the client finds out how much it can show there.
class Control : public Common::Scene::With<Argument> {
private:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void hide() override;

    Routine measure(engine::Ref<ModelView> fight);

    bool isPossible_ = false;  // the bundle server has all that it shows
    engine::Ref<engine::Node> stage_;
    engine::Ref<View> view_;
    Score score_;
};

}  // namespace Ashgrove::Scenes::Benchmark
