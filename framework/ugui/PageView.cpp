/*
 * Shows a ring of pages on two nodes that swap roles. Setup must come first, as it fills both
 * slots; Play then picks the page, puts the spare node beside the seen one and sets a target for
 * each. update slides both there and swaps the slots at the end. While moving_ is set, further
 * turns are refused.
 */
#include "framework/ugui/PageView.h"

#include "engine/world/Node.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"

using engine::Node;
using engine::Ref;

namespace ZORNFW::uGUI {

// The way from a page to the next.
glm::vec2 PageView::pitch() const {
    const glm::vec2 size = viewport->rect()->size();
    return direction == Direction::Horizontal ? glm::vec2(size.x, 0) : glm::vec2(0, -size.y);
}

void PageView::Setup(int count) { Setup(count, pageTemplate); }

void PageView::Setup(int count, const std::string& pageTemplate) {
    Setup(count, std::array{Manager::Create(pageTemplate, {.root = contentRoot, .name = "0"}),
                            Manager::Create(pageTemplate, {.root = contentRoot, .name = "1"})});
}

void PageView::Setup(int count, const std::array<Ref<Node>, 2>& nodes) {
    count_ = count;
    moving_ = down_ = false;
    active_ = current_ = 0;
    for (int i = 0; i < 2; ++i) {
        const Ref<Node> node = contents_[size_t(i)].node = nodes[size_t(i)];
        // Added to where the node stands, so both nodes must come in at the place of the first
        // page.
        node->rect()->setAnchoredPosition(node->rect()->anchoredPosition() + pitch() * float(i));
        node->setActive(i == 0);
        if (onStart) onStart(i, node);
    }
    if (onChange) onChange(0, contents_[0].node);
}

void PageView::Play(bool forward) {
    if (moving_ || count_ <= 0) return;
    moving_ = true;
    // Adding count_ - 1 steps back without going below 0: from page 0 of 3, (0 + 2) % 3 is 2.
    current_ = (current_ + (forward ? 1 : count_ - 1)) % count_;

    const glm::vec2 way = forward ? pitch() : -pitch();
    const Ref<Node> spare = contents_[size_t(1 - active_)].node;
    spare->setActive(true);
    glm::vec2 place = spare->rect()->anchoredPosition();
    (direction == Direction::Horizontal ? place.x : place.y) = way.x + way.y;
    spare->rect()->setAnchoredPosition(place);
    // Forward in a viewport 1080 wide, the spare goes from 1080 to 0 and the seen page from 0 to
    // -1080.
    for (Slot& slot : contents_) slot.moveTo = slot.node->rect()->anchoredPosition() - way;
    if (onChange) onChange(current_, spare);
}

void PageView::dragBegin(engine::PointerEvent& event) {
    if (moving_ && !down_) return;
    down_ = true;
    downPos_ = event.position;
    time_ = engine::frameTime().unscaledTime;
}

void PageView::dragEnd(engine::PointerEvent& event) {
    // A flick must end within a second of real time, and without a drag that dragBegin accepted
    // there is none.
    if (moving_ || !std::exchange(down_, false) || engine::frameTime().unscaledTime - time_ >= 1) return;
    const glm::vec2 way = event.position - downPos_, length = glm::abs(way);
    if (direction == Direction::Horizontal) {
        if (length.x > length.y && length.x > scrollDistance) Play(way.x < 0);
    } else {
        if (length.y > length.x && length.y > scrollDistance) Play(way.y > 0);
    }
}

void PageView::update() {
    if (!moving_) return;
    // Makes the slide independent of the frame rate: at 0.3, a 60th of a second covers 0.3 of the
    // rest, a 30th 1 - 0.7 * 0.7 = 0.51.
    const float share = 1 - std::pow(1 - std::clamp(scrollSpeed, 0.0f, 1.0f), engine::frameTime().delta * 60);
    for (const Slot& slot : contents_) {
        engine::RectTransform& rect = *slot.node->rect();
        rect.setAnchoredPosition(glm::mix(rect.anchoredPosition(), slot.moveTo, share));
    }
    // Both slots have the same way left, so one is enough to measure.
    const glm::vec2 rest = glm::abs(contents_[0].moveTo - contents_[0].node->rect()->anchoredPosition());
    if ((direction == Direction::Horizontal ? rest.x : rest.y) >= 0.5f) return;
    moving_ = false;
    // active_ still means the old page here, so this has to come before the swap.
    contents_[size_t(active_)].node->setActive(false);
    for (const Slot& slot : contents_) slot.node->rect()->setAnchoredPosition(slot.moveTo);
    active_ = 1 - active_;
}

}  // namespace ZORNFW::uGUI
