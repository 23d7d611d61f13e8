#include "framework/ugui/SetCanvasBounds.h"

#include "engine/device/Screen.h"
#include "engine/world/Node.h"

namespace ZORNFW::uGUI {

engine::Rect SetCanvasBounds::SafeArea() { return engine::screen().safeArea(); }
bool SetCanvasBounds::IsSafeAreaExists() { return SafeArea().size() != glm::vec2(engine::screen().size); }

void SetCanvasBounds::started() {
    if (node().outermost<SetCanvasBounds>().get() != this)
        destroy();
    else
        ApplySafeArea(SafeArea());
}

void SetCanvasBounds::ApplySafeArea(const engine::Rect& area) {
    engine::RectTransform& panel = node().makeRect();
    const float height = float(engine::screen().size.y);
    panel.setAnchors({panel.anchorMin().x, area.min.y / height}, {panel.anchorMax().x, area.max.y / height});
}

void SetCanvasBounds::Reset() { ApplySafeArea({{0, 0}, engine::screen().size}); }

}  // namespace ZORNFW::uGUI
