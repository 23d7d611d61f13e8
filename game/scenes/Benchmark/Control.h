#pragma once

#include "framework/common/Mode.h"
#include "game/common/scene/Screen.h"
#include "game/scenes/Benchmark/Score.h"

namespace Ashgrove::Scenes::Benchmark {

class ModelView;
class View;

// Devils fight on a stage, once on each device, while the client finds out how much it can show there.
class Control : public Common::Scene::Screen {
protected:
    void update() override { mode_.proc(); }

private:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void hide() override;

    STATES(State, None, Init, Calc)
    void Init_Init();
    void Init_Proc();
    void Calc_Proc();

    Routine finish();

    ZORNFW::Common::Mode mode_{this, State::None};
    bool isPossible_ = false;  // the bundle server has all that it shows
    engine::Ref<engine::Node> stage_;
    engine::Ref<View> view_;
    engine::Ref<ModelView> mv_;
    Score score_;
};

}  // namespace Ashgrove::Scenes::Benchmark
