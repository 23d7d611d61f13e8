#pragma once

#include "engine/base/Signal.h"
#include "framework/ab/Manager.h"
#include "framework/common/Mode.h"
#include "game/common/scene/Screen.h"
#include "game/scenes/Download/Argument.h"

namespace Ashgrove::Http::Load {
struct SCDevil;
}

namespace Ashgrove::Scenes::Download {

class View;

// Brings the files up to date while the player gets to know some devils. Every start leads through here with what it
// needs; all the rest comes when the player asks for it.
class Control : public Common::Scene::Screen {
protected:
    void update() override;

private:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override {}

    using Entries = ZORNFW::Ab::Manager::Entries;
    using DevilRef = std::shared_ptr<Http::Load::SCDevil>;

    STATES(State, None, Init, Change, Download, Complete, LoadError, WriteError)
    void Init_Init();
    void Change_Init();
    void Download_Init();
    void Download_Proc();
    void Complete_Init();
    void LoadError_Init() { run(tellAndRetry("common_connect_failed")); }
    void WriteError_Init() { run(tellAndRetry("common_write_failed")); }

    Routine startIfAgreed(const char* what);
    void start();
    void finish();
    void abort();
    Routine tellAndRetry(const char* text);
    Routine tellAndLeave(const char* text);
    void install();
    void chooseDevil(std::function<void()> loaded);

    Type type_ = Type::First;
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
