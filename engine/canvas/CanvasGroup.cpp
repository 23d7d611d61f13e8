/*
 * Changes of opacity mark the canvas, and isInteractable climbs from group to group until one
 * settles the answer; with no group left it is yes.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/world/Node.h"

namespace engine {

void CanvasGroup::setAlpha(float alpha) {
    if (alpha == alpha_) return;
    alpha_ = alpha;
    markCanvas();
}

bool CanvasGroup::isInteractable(const Node& node) {
    for (Ref<CanvasGroup> group = node.above<CanvasGroup>(); group;) {
        if (group->isEnabled() && !group->interactable) return false;
        // Comes after the refusal, so a group that ignores its parents can still say no itself.
        if (group->isEnabled() && group->ignoresParentGroups) return true;
        const Ref<Node> parent = group->node().parent();
        group = parent ? parent->above<CanvasGroup>() : nullptr;
    }
    return true;
}

}  // namespace engine
