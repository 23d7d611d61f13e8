#pragma once

#include "framework/common/Mode.h"
#include "framework/common/Singleton.h"

namespace ZORNFW::Common::ResidentProcess {

// What goes on whatever scene is showing: after the start, and each time the player returns to the client, it takes in
// the addresses that the client was opened with.
class Manager : public Singleton<Manager> {
protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;
    void update() override { mode_.proc(); }

private:
    STATES(State, None, Init, Wait, Resume, CustomSchemeAnalyze)
    void Init_Init() { mode_.set(State::CustomSchemeAnalyze); }
    void Resume_Init() { mode_.set(State::CustomSchemeAnalyze); }
    void CustomSchemeAnalyze_Proc();

    Mode mode_{this, State::Init};
    int resumed_ = 0;
};

}  // namespace ZORNFW::Common::ResidentProcess
