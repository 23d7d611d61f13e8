#pragma once

#include "engine/canvas/Graphic.h"

namespace Ashgrove::Common::UI {

// Catches touches and can't be seen.
class GraphicCast : public engine::Graphic {
protected:
    void buildMesh(std::vector<engine::CanvasVertex>&) override {}
};

}  // namespace Ashgrove::Common::UI
