/*
 * Works out the size that a node should have from the wishes of its live parts, and applies it to
 * nodes that fit themselves to their content.
 */
#include "engine/canvas/LayoutPart.h"

#include "engine/canvas/ContentSizeFitter.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/world/Node.h"

namespace engine {

float preferredSize(Node& node, int axis) {
    float size = -1;
    for (const auto& component : node.components()) {
        auto* part = dynamic_cast<CanvasPart*>(component.get());
        if (!part || !part->isLive()) continue;
        const float wish = part->preferredSize(axis);
        // A LayoutElement wins even over larger wishes: 50 from it beats 80 from a text. Below 0
        // it has no say, and the 80 counts.
        if (wish >= 0 && dynamic_cast<LayoutElement*>(part)) return wish;
        size = std::max(size, wish);
    }
    return size >= 0 ? size : node.makeRect().size()[axis];
}

void LayoutElement::setSize(glm::vec2 size) {
    if (size == size_) return;
    size_ = size;
    markCanvas();
}

void LayoutElement::setIgnored(bool ignored) {
    ignored_ = ignored;
    markCanvas();
}

void ContentSizeFitter::setFits(int axis, bool fits) {
    fits_[axis] = fits;
    markCanvas();
}

void ContentSizeFitter::arrange(int axis) {
    if (!fits_[axis]) return;
    RectTransform& rect = node().makeRect();
    glm::vec2 size = rect.size();
    // Only this axis changes; the other keeps its present size.
    size[axis] = engine::preferredSize(node(), axis);
    rect.setSize(size);
}

}  // namespace engine
