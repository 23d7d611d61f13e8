#pragma once

#include "engine/base/Action.h"
#include "engine/world/PointerEvent.h"
#include "game/common/touch/GraphicCast.h"

namespace Ashgrove::Common {

// An area that can't be seen and tells drags from taps: one turns the model behind it, the other wakes it.
class TouchPanel : public UI::GraphicCast, public engine::DragHandler, public engine::ClickHandler {
public:
    engine::Action<> onBeginDrag, onEndDrag, onClick;
    engine::Action<const engine::PointerEvent&> onDrag;

    void dragBegin(engine::PointerEvent&) override { onBeginDrag(); }
    void drag(engine::PointerEvent& event) override { onDrag(event); }
    void dragEnd(engine::PointerEvent&) override { onEndDrag(); }
    void pointerClick(engine::PointerEvent& event) override {
        if (!event.dragging) onClick();
    }
};

}  // namespace Ashgrove::Common
