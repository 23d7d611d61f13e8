/*
 * Moves the content towards the nearest whole item once it is slow and not dragged, and reports
 * the page chosen and the arrival.
 */
#include "framework/ugui/FixedScrollRect.h"

#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace ZORNFW::uGUI {

float FixedScrollRect::pitch() const {
    const auto list = node().get<ReuseScroll>();
    return list ? list->size : 0;
}

void FixedScrollRect::SetPage(int index) {
    const float way = float(index) * pitch();
    content->rect()->setAnchoredPosition(vertical ? glm::vec2(0, way) : glm::vec2(-way, 0));
}

void FixedScrollRect::dragBegin(engine::PointerEvent& event) {
    ScrollView::dragBegin(event);
    stopNow_ = wasPageIndexDecided_ = false;
}

void FixedScrollRect::lateUpdate() {
    ScrollView::lateUpdate();
    snap();
}

void FixedScrollRect::snap() {
    const float size = pitch();
    const float speed = vertical ? velocity().y : velocity().x;
    if (!content || size <= 0 || isDragged() || std::abs(speed) > 200) return;

    glm::vec2 position = content->rect()->anchoredPosition();
    // Falls below zero as pages advance, whichever the direction.
    const float offset = vertical ? -position.y : position.x;
    const float rest = std::fmod(offset, size);
    // With size 100, an offset of -130 leaves rest -30 and goes to -100, page 1; -170 leaves -70
    // and goes to -200, page 2.
    const float target = std::abs(rest) > size / 2 ? std::copysign(size, offset) : 0;
    // Capped at the whole way, so a long frame can't overshoot.
    const float moved = offset + (target - rest) * std::min(engine::frameTime().delta * POWER, 1.0f);
    (vertical ? position.y : position.x) = vertical ? -moved : moved;
    content->rect()->setAnchoredPosition(position);

    const auto page = [&](float at) { return -int(std::floor(at / size + 0.5f)); };
    // The flag is set only when there is a listener, and holds until dragBegin() clears it.
    if (onPageIndexDecided && !std::exchange(wasPageIndexDecided_, true))
        onPageIndexDecided(page(target - rest + offset));
    if ((std::abs(rest) < 1 || std::abs(rest) > size - 1) && !std::exchange(stopNow_, true) && onScrollStopped)
        onScrollStopped(page(moved));
}

}  // namespace ZORNFW::uGUI
