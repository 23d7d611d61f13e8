#pragma once

#include <vector>

#include "engine/canvas/CanvasMesh.h"
#include "engine/world/Component.h"

namespace engine {

// Changes the triangles of the graphic on its node, each time they are built. Several work in their order on the node.
class MeshEffect : public Component {
public:
    virtual void modify(std::vector<CanvasVertex>& mesh) = 0;

protected:
    void enabled() override { markMesh(); }
    void disabled() override { markMesh(); }
    // Has the graphic built anew, and this effect called again.
    void markMesh();
    template <class T>
    void set(T& member, T value) {
        if (member == value) return;
        member = value;
        markMesh();
    }
};

}  // namespace engine
