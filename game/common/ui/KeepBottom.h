#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/Canvas.h"

namespace Ashgrove::Common::UI {

// Brings its node back towards the middle of the screen whenever a ScreenAdjuster has stretched the panel that it lies
// on, so that it keeps its distance.
class KeepBottom : public engine::Component {
protected:
    void lateUpdate() override {
        if (!screenAdjusterRect) return;
        if (const glm::mat4& place = screenAdjusterRect->worldMatrix(); place != std::exchange(place_, place))
            KeepBottomDistance();
    }

private:
    void KeepBottomDistance() {
        const float middle = node().outermost<engine::Canvas>()->node().position().y;
        const float scale = glm::length(glm::vec3(node().worldMatrix()[1]));
        const float distance = (middle - node().position().y) / scale;
        node().setLocalPosition(node().localPosition() + glm::vec3(0, std::min(distance, distBtmMax) + distBtmMin, 0));
    }

    engine::Ref<engine::Node> screenAdjusterRect;
    float distBtmMin = 0, distBtmMax = 0;
    FIELDS(screenAdjusterRect, distBtmMin, distBtmMax)
    glm::mat4 place_{0};
};

}  // namespace Ashgrove::Common::UI
