/*
 * Holds the one light and switches its point on and off, while the view itself stays until Remove.
 */
#include "game/common/touch/touchpoint/View.h"

#include "engine/canvas/Canvas.h"
#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::TouchPoint {

engine::Ref<View> View::Create() {
    if (!instance)
        instance = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Common/touch_point", {.group = "touch_point"});
    return instance;
}

void View::Remove() {
    if (instance) instance->node().destroy();
    // Emptied so that the next Create builds a new light.
    instance = {};
}

void View::Entry() {
    // Enabled is asked only here: switching it off doesn't darken a light already shown, but Out
    // still can.
    if (instance && Enabled) instance->point->setActive(true);
}

void View::Out() {
    if (instance) instance->point->setActive(false);
}

void View::SetTouchPosition(glm::vec2 touchPos) {
    if (!instance) return;
    const engine::Node& root = instance->node();
    instance->point->rect()->setAnchoredPosition(root.get<engine::Canvas>()->toLocal(touchPos, root));
}

}  // namespace Ashgrove::Common::TouchPoint
