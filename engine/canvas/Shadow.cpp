/*
 * Puts the copy in front of the mesh's own vertices, as later ones cover earlier ones.
 */
#include "engine/canvas/Shadow.h"

#include "engine/canvas/quads.h"

namespace engine {

void Shadow::modify(std::vector<CanvasVertex>& mesh) {
    std::vector<CanvasVertex> shadow;
    addCopy(shadow, mesh, offset_, color_);
    mesh.insert(mesh.begin(), shadow.begin(), shadow.end());
}

}  // namespace engine
