/*
 * Passes an effect's changes on to the graphic on the same node, if there is one.
 */
#include "engine/canvas/MeshEffect.h"

#include "engine/canvas/Graphic.h"
#include "engine/world/Node.h"

namespace engine {

void MeshEffect::markMesh() {
    if (const Ref<Graphic> graphic = node().get<Graphic>()) graphic->markMesh();
}

}  // namespace engine
