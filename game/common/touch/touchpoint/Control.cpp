/*
 * Moves the light each frame to the first finger or to a point from PlayClick, and puts it out
 * when there is neither.
 */
#include "game/common/touch/touchpoint/Control.h"

#include "engine/device/Touch.h"
#include "game/common/touch/touchpoint/View.h"

namespace Ashgrove::Common::TouchPoint {

void Control::created() { View::Create(); }

void Control::update() {
    const auto& touches = engine::touches();
    // Emptied as it is read, so such a point lasts one update. A real finger takes precedence.
    std::optional<glm::vec2> place = std::exchange(click_, std::nullopt);
    if (!touches.empty() && !touches.front().isOver()) place = touches.front().position;
    if (!place) return View::Out();
    View::SetTouchPosition(*place);
    View::Entry();
}

void Control::disabled() { View::Out(); }

}  // namespace Ashgrove::Common::TouchPoint
