#pragma once

#include "engine/canvas/Canvas.h"

namespace Ashgrove::Common::UI {

// Lets a background reach the edges of the screen, although what it lies on keeps clear of notches.
class ResizeFullScreenBackground : public engine::Component {
protected:
    void started() override {
        const engine::Node& canvas = node().outermost<engine::Canvas>()->node();
        engine::RectTransform& rect = *node().rect();
        rect.setSize({rect.size().x, canvas.rect()->size().y});
        node().setPosition({node().position().x, canvas.position().y, node().position().z});
    }
};

}  // namespace Ashgrove::Common::UI
