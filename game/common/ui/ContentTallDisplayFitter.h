#pragma once

#include "engine/canvas/Canvas.h"
#include "framework/ugui/SetCanvasBounds.h"

namespace Ashgrove::Common::UI {

// Lets a panel reach further down on screens with a notch, by what that leaves free.
class ContentTallDisplayFitter : public engine::Component {
protected:
    void created() override {
        using ZORNFW::uGUI::SetCanvasBounds;
        if (!SetCanvasBounds::IsSafeAreaExists()) return;
        const auto canvas = node().outermost<engine::Canvas>();
        const float clear = SetCanvasBounds::SafeArea().size().y / canvas->pixelsPerUnit();
        const float extension = (canvas->node().rect()->size().y - clear) / 2;
        engine::RectTransform& rect = *node().rect();
        if (extension >= rect.anchoredPosition().x) return;
        rect.setSize(rect.size() + glm::vec2(0, extension));
        rect.setAnchoredPosition(rect.anchoredPosition() - glm::vec2(0, extension / 2));
    }
};

}  // namespace Ashgrove::Common::UI
