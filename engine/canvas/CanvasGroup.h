#pragma once

#include "engine/canvas/CanvasPart.h"

namespace engine {

// Fades everything on its node and below it, and decides whether it can be used.
class CanvasGroup : public CanvasPart {
public:
    CanvasGroup() : CanvasPart(Role::Group) {}

    float alpha() const { return alpha_; }
    void setAlpha(float alpha);

    bool interactable = true;    // buttons and the like take part
    bool blocksRaycasts = true;  // otherwise touches fall through
    bool ignoresParentGroups = false;

    // Whether the groups on the node and above it let it be used.
    static bool isInteractable(const Node& node);

private:
    float alpha_ = 1;
};

}  // namespace engine
