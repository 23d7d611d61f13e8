#include "framework/common/ResidentProcess.h"

#include "engine/world/World.h"
#include "framework/nativeplugin/CustomScheme.h"

namespace ZORNFW::Common::ResidentProcess {

void Manager::OnSingletonAwake() {
    mode_.enabledChangeStateLog = true;
    resumed_ = engine::World::current().onResume.add([this] { mode_.set(State::Resume); });
}

void Manager::OnSingletonDestroy() { engine::World::current().onResume.remove(resumed_); }

void Manager::CustomSchemeAnalyze_Proc() {
    if (NativePlugin::CustomScheme::AnalyzeCustomScheme()) mode_.set(State::Wait);
}

}  // namespace ZORNFW::Common::ResidentProcess
