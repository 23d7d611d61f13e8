#pragma once

#include "engine/base/Action.h"
#include "engine/base/Event.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"
#include "game/common/sound/SE.h"

namespace Ashgrove::Common::UI {

// Tells taps from long presses on the picture beside it: a tap mostly chooses something, a long press shows more of it.
// Lifting the finger after a long press is no tap.
class LongPressEvent : public engine::Component,
                       public engine::PressHandler,
                       public engine::ClickHandler,
                       public engine::HoverHandler {
public:
    static constexpr float LONG_PRESS_VIEW_WAIT_TIME = 0.1f;  // seconds

    engine::Event<> onClick, onLongPress;
    engine::Action<> onLongPressed;  // after the others
    bool isLongPressView = true;     // otherwise it knows only taps
    FIELDS(isLongPressView)

    void pointerDown(engine::PointerEvent& event) override;
    void pointerUp(engine::PointerEvent& event) override;
    void pointerExit(engine::PointerEvent&) override { pressing_.stop(); }
    void pointerClick(engine::PointerEvent&) override { onClick(); }

protected:
    void disabled() override;

private:
    engine::Routine press();

    bool pressed_ = false, wasLong_ = false;
    engine::RunningRoutine pressing_;
};

// The same with a sound for each.
class LongPressEventWithSE : public LongPressEvent {
public:
    void SetClickCue(SE::Cue cue) { clickCue = cue; }
    void SetLpClickCue(SE::Cue cue) { lpCue = cue; }

    void pointerClick(engine::PointerEvent& event) override;

protected:
    void created() override;

private:
    SE::Cue clickCue = SE::Cue::None, lpCue = SE::Cue::None;
    FIELDS(clickCue, lpCue, isLongPressView)
};

}  // namespace Ashgrove::Common::UI
