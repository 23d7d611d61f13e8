#pragma once

#include "engine/canvas/ScrollView.h"
#include "framework/ugui/ReuseScroll.h"

namespace ZORNFW::uGUI {

// A scroll view that comes to rest on a whole item of the recycling list on its node, as on a page.
class FixedScrollRect : public engine::ScrollView {
public:
    static constexpr float POWER = 10;  // how fast it goes there: the part of the way in a second, at first

    // Once after each drag: where it is going, and when it is there.
    std::function<void(int page)> onPageIndexDecided, onScrollStopped;

    void SetPage(int index);
    bool IsDrag() const { return isDragged(); }

    void dragBegin(engine::PointerEvent& event) override;

protected:
    void lateUpdate() override;

private:
    float pitch() const;
    void snap();

    bool stopNow_ = false;
    bool wasPageIndexDecided_ = false;
};

}  // namespace ZORNFW::uGUI
