#pragma once

#include "engine/base/Action.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"

namespace Ashgrove::Common::UI {

// Keeps touches from what lies behind a dialog or pop-up, and tells of taps beside it: <wall name="wall"/>.
class Wall : public engine::Component, public engine::ClickHandler {
public:
    engine::Action<> onClick;

    void pointerClick(engine::PointerEvent&) override { onClick(); }
};

}  // namespace Ashgrove::Common::UI
