#pragma once

#include <glm/vec2.hpp>

#include "engine/canvas/LayoutPart.h"

namespace engine {

// Says what size the layout above should give this node, in place of what the node would like.
class LayoutElement : public LayoutPart {
public:
    glm::vec2 size() const { return size_; }
    void setSize(glm::vec2 size);  // below 0 leaves it to the others
    float preferredSize(int axis) const override { return size_[axis]; }

    // Whether the layout above passes the node over.
    bool isIgnored() const { return ignored_; }
    void setIgnored(bool ignored);

    void arrange(int) override {}

private:
    glm::vec2 size_{-1};
    bool ignored_ = false;
};

}  // namespace engine
