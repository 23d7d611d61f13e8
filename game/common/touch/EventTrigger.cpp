#include "game/common/touch/EventTrigger.h"

#include "engine/world/waits.h"
#include "game/common/settings/screens.h"

namespace Ashgrove::Utility {

void EventTrigger::pointerDown(engine::PointerEvent&) {
    onPointerDown();
    pressing_.stop();
    pressing_ = run(press());
}

engine::Routine EventTrigger::press() {
    co_await engine::realSeconds(Common::Static::DETAIL_PRESSED_TIMER);
    while (!onLongPress) co_await engine::nextFrame;
    onLongPress();
}

void EventTrigger::pointerUp(engine::PointerEvent& event) {
    event.clicks &= pressing_.isRunning();
    pressing_.stop();
    onPointerUp();
}

}  // namespace Ashgrove::Utility
