#pragma once

#include "engine/world/Component.h"
#include "engine/world/RectTransform.h"

namespace ZORNFW::uGUI {

// Keeps the panel that it lies on between the notch and the lower edge of a phone's screen. Of several within each
// other only the outermost does.
class SetCanvasBounds : public engine::Component {
public:
    // In pixels from the bottom left.
    static engine::Rect SafeArea();
    static bool IsSafeAreaExists();  // smaller than the screen

    void ApplySafeArea(const engine::Rect& area);
    void Reset();  // to the whole screen

protected:
    void started() override;
};

}  // namespace ZORNFW::uGUI
