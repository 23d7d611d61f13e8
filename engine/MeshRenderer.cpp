/*
 * Hands a mesh to the painter with the pose of its bones, worked out anew at each painting.
 */
#include "engine/MeshRenderer.h"

#include "engine/Mesh.h"
#include "engine/Node.h"
#include "engine/Painter.h"

namespace engine {

void MeshRenderer::paint(Painter& painter) {
    if (!mesh) return;
    pose_.clear();
    // A bone without a node gets a zero matrix, which keeps the later ones at their index.
    for (const Bone& bone : bones_)
        pose_.push_back(bone.node ? bone.node->worldMatrix() * bone.fromRest : glm::mat4(0));
    painter.mesh(*mesh, materials, node().worldMatrix(), pose_);
}

}  // namespace engine
