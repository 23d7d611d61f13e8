#include "engine/canvas/Outline.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/quads.h"
#include "engine/world/Node.h"

namespace engine {

void Outline::modify(std::vector<CanvasVertex>& mesh) {
    std::vector<CanvasVertex> outline;
    // The glyphs of a text have outlines of their own; anything else is drawn shifted to all sides.
    const Ref<Text> text = node().get<Text>();
    if (!text || !text->addOutline(outline, mesh, width_, color_)) {
        const float slant = width_ * 0.7f;
        for (const glm::vec2 offset : {glm::vec2(width_, 0),
                                       {-width_, 0},
                                       {0, width_},
                                       {0, -width_},
                                       {slant, slant},
                                       {-slant, slant},
                                       {slant, -slant},
                                       {-slant, -slant}})
            addCopy(outline, mesh, offset, color_);
    }
    mesh.insert(mesh.begin(), outline.begin(), outline.end());
}

}  // namespace engine
