#pragma once

#include "engine/base/Event.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"

namespace Ashgrove::Scenes::Battle::UI {

// Tells of presses and drags on the panel on its node, also as a way through the stage. Several fingers move nothing.
class BackTouchEventHandler : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    engine::Event<bool> onPress;
    engine::Event<> onBeginPress, onEndPress, onBeginDrag, onEndDrag;
    engine::Event<glm::vec2> onDrag;  // in pixels
    engine::Event<glm::vec3> onDragIn3D;

    bool IsPressing() const { return fingers_ > 0; }
    bool IsDragging() const { return isDragging_; }

    void pointerDown(engine::PointerEvent&) override;
    void pointerUp(engine::PointerEvent&) override;
    void dragBegin(engine::PointerEvent&) override;
    void drag(engine::PointerEvent& event) override;
    void dragEnd(engine::PointerEvent&) override;

private:
    int fingers_ = 0;
    bool isDragging_ = false;
};

}  // namespace Ashgrove::Scenes::Battle::UI
