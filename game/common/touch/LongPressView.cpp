/*
 * Keeps one ring for the whole screen and drives it by two animator triggers, "touch" and "out".
 * isView tells whether there is still a ring to take away: OnTouch sets it, and OnRelease or an
 * event from the animation clears it.
 */
#include "game/common/touch/LongPressView.h"

#include "engine/canvas/Canvas.h"
#include "framework/ugui/Manager.h"
#include "game/common/animation/EventReceiver.h"

namespace Ashgrove::Common::UI {

engine::Ref<LongPressView> LongPressView::Create() {
    if (!instance)
        instance = ZORNFW::uGUI::Manager::Create<LongPressView>(
            "Prefabs/Common/UI/touch_bar", {.group = "touch_bar", .layer = ZORNFW::uGUI::Layer::System});
    return instance;
}

void LongPressView::created() {
    eventReceiver->onEvent = [this](int) { isView = false; };
}

void LongPressView::OnTouch() {
    if (!instance) return;
    instance->anim->trigger("touch");
    instance->isView = true;
}

void LongPressView::OnRelease() {
    // After the animation's own event has cleared isView, a late release sends no second trigger.
    if (!IsView()) return;
    instance->anim->trigger("out");
    instance->isView = false;
}

void LongPressView::SetTouchPosition(glm::vec2 touchPos) {
    if (!instance) return;
    const engine::Node& root = instance->node();
    instance->rtrs->rect()->setAnchoredPosition(root.get<engine::Canvas>()->toLocal(touchPos, root));
}

}  // namespace Ashgrove::Common::UI
