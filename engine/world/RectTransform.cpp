/*
 * Stores how a node lies in its parent's rectangle, and makes the node forget what it has worked
 * out only when a value really changes.
 */
#include "engine/world/RectTransform.h"

#include "engine/world/Node.h"

namespace engine {

void RectTransform::set(glm::vec2& member, glm::vec2 value) {
    if (member == value) return;
    member = value;
    node_.forgetPlace(true);
}

void RectTransform::setAnchors(glm::vec2 min, glm::vec2 max) {
    set(anchorMin_, min);
    set(anchorMax_, max);
}

void RectTransform::setPivot(glm::vec2 pivot) { set(pivot_, pivot); }

void RectTransform::setSizeDelta(glm::vec2 size) { set(sizeDelta_, size); }

void RectTransform::setAnchoredPosition(glm::vec2 position) {
    if (anchoredPosition_ == position) return;
    anchoredPosition_ = position;
    // False keeps the known size, in which the position has no part.
    node_.forgetPlace(false);
}

glm::vec2 RectTransform::size() const {
    node_.knowSize();
    return size_;
}

// With size 100 and delta 40, asking for 150 sets the delta to 40 + 150 - 100 = 90.
void RectTransform::setSize(glm::vec2 size) { setSizeDelta(sizeDelta_ + size - this->size()); }

Rect RectTransform::rect() const {
    const glm::vec2 size = this->size();
    return {-pivot_ * size, (1.0f - pivot_) * size};
}

}  // namespace engine
