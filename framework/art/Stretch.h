#pragma once

#include "engine/canvas/MeshEffect.h"

namespace ZORNFW::Art::GUI {

// Pulls the corners of the picture beside it to the corners of the screen, wherever that lies on its canvas.
class Stretch : public engine::MeshEffect {
public:
    void modify(std::vector<engine::CanvasVertex>& mesh) override;

protected:
    void moved() override { markMesh(); }
};

}  // namespace ZORNFW::Art::GUI
