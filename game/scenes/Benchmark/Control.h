#pragma once

#include "framework/ab/Manager.h"
#include "framework/common/Mode.h"
#include "game/scenes/Benchmark/Scene.h"
#include "game/scenes/Benchmark/Score.h"

namespace Ashgrove::Scenes::Benchmark {

class ModelView;
class View;

class Control : public Common::Scene::ControlOf<Scene> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
    void OnEnd() override;

protected:
    void update() override { mode_.proc(); }
    void destroyed() override;

private:
    STATES(State, None, Init, Calc)
    void Init_Init();
    void Init_Proc();
    void Calc_Proc();

    void finish();

    ZORNFW::Common::Mode mode_{this, State::None};
    ZORNFW::Ab::Manager::Entries files_;
    bool isLoaded_ = false;
    engine::Ref<engine::Node> stage_;
    engine::Ref<View> view_;
    engine::Ref<ModelView> mv_;
    Score score_;
};

}  // namespace Ashgrove::Scenes::Benchmark
