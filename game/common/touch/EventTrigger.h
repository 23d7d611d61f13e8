#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/world/PointerEvent.h"
#include "game/common/touch/GraphicCast.h"

namespace Ashgrove::Utility {

// An area that can't be seen and tells of touches on it. A long press, if anybody wants it, takes the place of the
// click.
class EventTrigger : public Common::UI::GraphicCast,
                     public engine::PressHandler,
                     public engine::ClickHandler,
                     public engine::HoverHandler {
public:
    engine::Action<> onPointerDown, onPointerUp, onClick, onLongPress;
    bool hasRing = false;  // that fills up until the press is a long one
    FIELDS(hasRing)

    void pointerDown(engine::PointerEvent&) override;
    void pointerUp(engine::PointerEvent& event) override;
    void pointerClick(engine::PointerEvent&) override { onClick(); }
    void pointerExit(engine::PointerEvent&) override { pressing_.stop(); }

private:
    struct Ring;
    engine::Routine press();

    engine::RunningRoutine pressing_;  // as long as it can still become a click
};

}  // namespace Ashgrove::Utility
