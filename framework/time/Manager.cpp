/*
 * Measures time since startup as the difference from a clock reading and a frame number kept on
 * waking; the clock adds the seconds of engine::Absence to unscaled time.
 */
#include "framework/time/Manager.h"

#include "engine/world/Absence.h"
#include "engine/world/World.h"

namespace ZORNFW::Common::Time {

namespace {

double realTime() {
    return engine::frameTime().unscaledTime + engine::World::current().part<engine::Absence>().seconds;
}

}  // namespace

void Manager::OnSingletonAwake() {
    woke_ = realTime();
    wokeInFrame_ = engine::frameTime().frame;
}

double Manager::realtimeSinceStartup() { return realTime() - Instance()->woke_; }

int64_t Manager::frameCountSinceStartup() { return engine::frameTime().frame - Instance()->wokeInFrame_; }

}  // namespace ZORNFW::Common::Time
