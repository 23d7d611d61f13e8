#include "game/common/touch/EventTrigger.h"

#include "engine/world/waits.h"

namespace Ashgrove::Utility {

void EventTrigger::pointerDown(engine::PointerEvent&) {
    onPointerDown();
    pointerDown_ = true;
    pressing_.stop();
    pressing_ = run(press());
}

engine::Routine EventTrigger::press() {
    co_await engine::realSeconds(0.5f);
    if (!onLongPress) co_return;
    pointerDown_ = false;
    onLongPress();
}

void EventTrigger::pointerUp(engine::PointerEvent&) {
    pressing_.stop();
    onPointerUp();
}

void EventTrigger::pointerClick(engine::PointerEvent&) {
    if (std::exchange(pointerDown_, false)) onClick();
}

void EventTrigger::pointerExit(engine::PointerEvent&) {
    pressing_.stop();
    pointerDown_ = false;
}

}  // namespace Ashgrove::Utility
