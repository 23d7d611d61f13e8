#include "framework/time/Manager.h"

#include "engine/world/World.h"

namespace ZORNFW::Common::Time {

void Manager::OnSingletonAwake() {
    woke_ = engine::frameTime().unscaledTime;
    wokeInFrame_ = engine::frameTime().frame;
}

double Manager::realtimeSinceStartup() { return engine::frameTime().unscaledTime - Instance()->woke_; }

int64_t Manager::frameCountSinceStartup() { return engine::frameTime().frame - Instance()->wokeInFrame_; }

}  // namespace ZORNFW::Common::Time
