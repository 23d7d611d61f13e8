#pragma once

#include "engine/base/Rect.h"

namespace engine {

class Node;

// How a node lies in its parent's rectangle, for everything on a canvas.
//
//   size              = (anchorMax - anchorMin) * parent size + sizeDelta
//   anchored position = from (anchorMin + (anchorMax - anchorMin) * pivot) * parent size to the pivot
class RectTransform {
public:
    explicit RectTransform(Node& node) : node_(node) {}

    glm::vec2 anchorMin() const { return anchorMin_; }
    glm::vec2 anchorMax() const { return anchorMax_; }
    glm::vec2 pivot() const { return pivot_; }
    glm::vec2 sizeDelta() const { return sizeDelta_; }
    glm::vec2 anchoredPosition() const { return anchoredPosition_; }
    void setAnchors(glm::vec2 min, glm::vec2 max);
    void setPivot(glm::vec2 pivot);
    void setSizeDelta(glm::vec2 size);
    void setAnchoredPosition(glm::vec2 position);

    glm::vec2 size() const;
    // Makes the rectangle this large, whatever the anchors are.
    void setSize(glm::vec2 size);
    // The rectangle in the node's own space, whose origin is the pivot.
    Rect rect() const;

private:
    friend class Node;
    void set(glm::vec2& member, glm::vec2 value);

    Node& node_;
    glm::vec2 anchorMin_{0.5f}, anchorMax_{0.5f}, pivot_{0.5f}, sizeDelta_{100}, anchoredPosition_{0};
    mutable glm::vec2 size_{0};
};

}  // namespace engine
