/*
 * Has the graphic on its own node, if any, rebuild its mesh.
 */
#include "engine/MeshEffect.h"

#include "engine/Graphic.h"
#include "engine/Node.h"

namespace engine {

void MeshEffect::markMesh() {
    if (const Ref<Graphic> graphic = node().get<Graphic>()) graphic->markMesh();
}

}  // namespace engine
