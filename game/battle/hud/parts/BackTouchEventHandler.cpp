/*
 * Turns pointer calls into events for listeners, with a count of fingers that never falls below
 * zero and a flag for the drag under way.
 */
#include "game/battle/hud/parts/BackTouchEventHandler.h"

#include "engine/space/Camera.h"

namespace Ashgrove::Scenes::Battle::UI {

void BackTouchEventHandler::pointerDown(engine::PointerEvent&) {
    ++fingers_;
    onBeginPress();
    onPress(true);
}

void BackTouchEventHandler::pointerUp(engine::PointerEvent&) {
    fingers_ = std::max(fingers_ - 1, 0);
    onEndPress();
    onPress(false);
}

void BackTouchEventHandler::dragBegin(engine::PointerEvent&) {
    isDragging_ = true;
    onBeginDrag();
}

void BackTouchEventHandler::drag(engine::PointerEvent& event) {
    // A drag that arrives unannounced is begun here, and its first movement is not passed on.
    if (!isDragging_) return dragBegin(event);
    if (fingers_ > 1) return;
    onDrag(event.delta);
    const auto camera = engine::Camera::main();
    if (!camera) return;
    // The camera's distance from the plane z = 0, used for both points so that their difference is
    // a way through space.
    const float depth = std::abs(camera->node().position().z);
    onDragIn3D(camera->toWorld({event.position, depth}) - camera->toWorld({event.position - event.delta, depth}));
}

void BackTouchEventHandler::dragEnd(engine::PointerEvent&) {
    isDragging_ = false;
    onEndDrag();
}

}  // namespace Ashgrove::Scenes::Battle::UI
