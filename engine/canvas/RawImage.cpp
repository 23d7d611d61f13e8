/*
 * Gives the Graphic a single quad that spans the node's rectangle and shows the part of the
 * texture that uvRect_ picks. The setters return early when nothing changes and otherwise mark the
 * mesh; buildMesh() then reads the current state.
 */
#include "engine/canvas/RawImage.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/quads.h"
#include "engine/space/RenderTexture.h"
#include "engine/world/Node.h"

namespace engine {

void RawImage::setTexture(Picture texture) {
    if (texture == texture_) return;
    texture_ = std::move(texture);
    markMesh();
}

glm::vec2 RawImage::textureSize() const {
    return std::visit(
        [](const auto& texture) { return texture ? glm::vec2(texture->width(), texture->height()) : glm::vec2(0); },
        texture_);
}

void RawImage::setUvRect(Rect rect) {
    if (rect == uvRect_) return;
    uvRect_ = rect;
    markMesh();
}

void RawImage::setNativeSize() {
    if (const glm::vec2 size = textureSize() * uvRect_.size(); size.x > 0) node().makeRect().setSize(size);
}

float RawImage::preferredSize(int axis) const {
    const float size = textureSize()[axis] * uvRect_.size()[axis];
    return size > 0 ? size : -1;
}

void RawImage::buildMesh(std::vector<CanvasVertex>& mesh) {
    if (textureSize().x == 0) return;  // it hasn't come yet
    // uvRect_ has y up and the quad's coordinates run the other way: a part from y 0 to 0.25
    // becomes 0.75 to 1.
    addQuad(mesh, node().makeRect().rect(), {{uvRect_.min.x, 1 - uvRect_.max.y}, {uvRect_.max.x, 1 - uvRect_.min.y}},
            color().bytes());
}

}  // namespace engine
