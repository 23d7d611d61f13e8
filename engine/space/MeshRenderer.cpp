/*
 * Hands its mesh to the painter together with a world matrix for each bone.
 */
#include "engine/space/MeshRenderer.h"

#include "engine/space/Mesh.h"
#include "engine/space/Painter.h"
#include "engine/world/Node.h"

namespace engine {

void MeshRenderer::paint(Painter& painter) {
    if (!mesh) return;
    // The pose is a member because a DrawList keeps a span of it after this returns.
    pose_.clear();
    // A bone without a node still takes its place, since vertices name bones by index.
    for (const Bone& bone : bones_)
        pose_.push_back(bone.node ? bone.node->worldMatrix() * bone.fromRest : glm::mat4(0));
    painter.mesh(*mesh, materials, node().worldMatrix(), pose_);
}

}  // namespace engine
