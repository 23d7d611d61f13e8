#pragma once

#include "engine/world/Node.h"

namespace engine {

// Takes a node along when it goes: for what a routine puts on the screen, however that routine ends.
class OwnedNode {
public:
    explicit OwnedNode(const Ref<Node>& node) : node_(node) {}
    OwnedNode(const OwnedNode&) = delete;
    ~OwnedNode() {
        if (node_) node_->destroy();
    }

private:
    Ref<Node> node_;
};

}  // namespace engine
