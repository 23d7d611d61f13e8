/*
 * Times a press in a routine, fills the shared ring meanwhile and calls the listeners when the
 * time is up. wasLong_ then keeps the release from counting as a click, while pressed_ remembers
 * that the ring must still be let go if the component is disabled first.
 */
#include "game/common/touch/LongPressEvent.h"

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "game/common/settings/screens.h"
#include "game/common/touch/LongPressView.h"

namespace Ashgrove::Common::UI {

void LongPressEvent::pointerDown(engine::PointerEvent& event) {
    LongPressView::SetTouchPosition(event.position);
    pressing_.stop();
    wasLong_ = false;
    pressing_ = run(press());
    pressed_ = true;
}

engine::Routine LongPressEvent::press() {
    // The end is fixed before the first wait, so that wait counts towards it: of 0.5 seconds, 0.4
    // would be left for the loop.
    const double pressed = engine::frameTime().unscaledTime + Static::DETAIL_PRESSED_TIMER;
    co_await engine::realSeconds(LONG_PRESS_VIEW_WAIT_TIME);
    if (!isLongPressView) co_return;
    LongPressView::OnTouch();
    while (engine::frameTime().unscaledTime < pressed) co_await engine::nextFrame;
    // Asked again because it may have been switched off while the ring was filling.
    if (!isLongPressView) co_return;
    wasLong_ = true;
    onLongPress();
    onLongPressed();
}

void LongPressEvent::pointerUp(engine::PointerEvent& event) {
    event.clicks &= !wasLong_;
    pressing_.stop();
    pressed_ = false;
    LongPressView::OnRelease();
}

// Nobody tells it any more when the finger is lifted.
void LongPressEvent::disabled() {
    if (std::exchange(pressed_, false)) LongPressView::OnRelease();
}

void LongPressEventWithSE::created() {
    onLongPressed = [this] { SE::Play(lpCue); };
}

void LongPressEventWithSE::pointerClick(engine::PointerEvent& event) {
    SE::Play(clickCue);
    LongPressEvent::pointerClick(event);
}

}  // namespace Ashgrove::Common::UI
