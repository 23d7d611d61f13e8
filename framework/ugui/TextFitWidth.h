#pragma once

#include "engine/base/fields.h"
#include "engine/canvas/MeshEffect.h"

namespace ZORNFW::uGUI {

// Draws the text on its node as one line that is squeezed to the node's width if it would be wider.
class TextFitWidth : public engine::MeshEffect {
public:
    bool extendWidth = false;  // also stretches what would be narrower
    FIELDS(extendWidth)

    // How wide the text is drawn, to how wide it would be by itself; and where a point of it then lies.
    float ratio() const;
    glm::vec2 place(glm::vec2 point) const;

    void modify(std::vector<engine::CanvasVertex>& mesh) override;

protected:
    void created() override;
};

}  // namespace ZORNFW::uGUI
