/*
 * Times each press with a routine that ends in onLongPress, and lets the release count as a click
 * only while that routine still runs. The Ring lives inside the routine, so stopping the routine
 * also takes the ring off the screen.
 */
#include "game/common/touch/EventTrigger.h"

#include "engine/world/waits.h"
#include "game/common/settings/screens.h"
#include "game/common/touch/LongPressEvent.h"
#include "game/common/touch/LongPressView.h"

namespace Ashgrove::Utility {

// It goes when the press is broken off. One that is full goes by itself.
struct EventTrigger::Ring {
    explicit Ring(bool isShown) : isFilling(isShown) {
        if (isFilling) Common::UI::LongPressView::OnTouch();
    }
    Ring(const Ring&) = delete;
    ~Ring() {
        if (isFilling) Common::UI::LongPressView::OnRelease();
    }
    bool isFilling;
};

void EventTrigger::pointerDown(engine::PointerEvent& event) {
    onPointerDown();
    if (hasRing) Common::UI::LongPressView::SetTouchPosition(event.position);
    pressing_.stop();
    pressing_ = run(press());
}

engine::Routine EventTrigger::press() {
    constexpr float untilRing = Common::UI::LongPressEvent::LONG_PRESS_VIEW_WAIT_TIME;
    co_await engine::realSeconds(untilRing);
    Ring ring(hasRing && onLongPress);
    // The first wait is part of the whole, so the long press comes after DETAIL_PRESSED_TIMER, not
    // later by untilRing.
    co_await engine::realSeconds(Common::Static::DETAIL_PRESSED_TIMER - untilRing);
    while (!onLongPress) co_await engine::nextFrame;
    // Keeps the destructor from releasing a ring that has filled.
    ring.isFilling = false;
    onLongPress();
}

void EventTrigger::pointerUp(engine::PointerEvent& event) {
    // Must be read before stop(). Without a listener for long presses the routine keeps waiting,
    // so even a slow tap stays a click.
    event.clicks &= pressing_.isRunning();
    pressing_.stop();
    onPointerUp();
}

}  // namespace Ashgrove::Utility
