#pragma once

#include "engine/base/Signal.h"
#include "framework/ab/Manager.h"
#include "framework/common/Mode.h"
#include "game/scenes/Download/Scene.h"

namespace Ashgrove::Http::Load {
struct SCDevil;
}

namespace Ashgrove::Scenes::Download {

class View;

class Control : public Common::Scene::ControlOf<Scene, Model, Result> {
public:
    void OnInit() override;
    void OnStart() override;
    void StartControl() override;
    void StopControl() override;

protected:
    void update() override;
    void destroyed() override;

private:
    using Entries = ZORNFW::Ab::Manager::Entries;
    using DevilRef = std::shared_ptr<Http::Load::SCDevil>;

    STATES(State, None, Init, Change, Download, Complete, LoadError, WriteError)
    void Init_Init();
    void Change_Init();
    void Download_Init();
    void Download_Proc();
    void Complete_Init();
    void LoadError_Init() { tellAndRetry("common_connect_failed"); }
    void WriteError_Init() { tellAndRetry("common_write_failed"); }

    engine::Routine begin();
    void askToDownload(const char* what, std::function<void()> agreed);
    void start();
    void finish();
    void abort();
    void tellAndRetry(const char* text);
    void tellAndLeave(const char* text);
    void install();
    void chooseDevil(std::function<void()> loaded);

    engine::Ref<View> view_;
    engine::Signal<> hasAppeared_;
    ZORNFW::Common::Mode mode_{this, State::None};

    // What is missing, and what must also be in memory
    Entries download_, load_;
    bool isAllHere_ = false;  // since an earlier start
    struct Run;
    std::shared_ptr<Run> run_;  // while files come

    engine::Ref<ZORNFW::Ab::Loader> pictures_;
    DevilRef shown_, next_;
    float timer_ = 0;  // seconds until the next devil
};

}  // namespace Ashgrove::Scenes::Download
