/*
 * Scales its node once, at the start, to fit a canvas of other proportions than the base size.
 */
#include "framework/ugui/ScreenAdjuster.h"

#include "engine/canvas/Canvas.h"

namespace ZORNFW::uGUI {

void ScreenAdjuster::started() {
    const auto canvas = node().above<engine::Canvas>();
    if (!canvas) return;
    const glm::vec2 screen = canvas->node().rect()->size();
    const bool isWide = baseWidth / baseHeight < screen.x / screen.y;
    if (scaleMode == (isWide ? ScalingMode::LongerHeightCase : ScalingMode::LongerWidthCase)) return;
    // Base 1920 by 1080 on a canvas of 2160 by 1080 is wide: 2160 / 1920 = 1.125.
    const float factor = isWide ? screen.x / baseWidth : screen.y / baseHeight;
    node().setLocalScale(node().localScale() * glm::vec3(factor, factor, 1));
}

}  // namespace ZORNFW::uGUI
