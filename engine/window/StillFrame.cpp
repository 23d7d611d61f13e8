/*
 * Tells whether a frame would look like the last by painting it into a string of bytes. isSame
 * runs look for the live cameras and then for the overlays; what they show paints itself into
 * canvas or mesh, and the bytes are compared with those of the previous call.
 */
#include "engine/window/StillFrame.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Material.h"
#include "engine/space/Renderable.h"
#include "engine/world/Node.h"

namespace engine {

bool StillFrame::isSame() {
    now_.clear();
    moves_ = false;
    note(screen().size);
    for (const Camera* camera : Listed<Camera>::all())
        if (camera->isLive()) look(camera);
    look(nullptr);
    // A moving frame leaves before_ empty, so the first one at rest still differs from it and
    // counts as new.
    if (moves_) now_.clear();
    std::swap(now_, before_);
    return !moves_ && now_ == before_;
}

void StillFrame::look(const Camera* camera) {
    camera_ = camera;
    if (camera) {
        moves_ |= camera->target || !camera->onDrawn.empty() || camera->clear == Camera::Clear::Sky;
        note(camera->depth, camera->clear, camera->background, camera->viewport, camera->view(), camera->projection());
    }
    for (Renderable* one : Listed<Renderable>::all()) {
        if (moves_) return;
        // Overlays are taken only when camera is null, and the rest only with a camera that sees
        // them.
        if (!one->isLive() || one->isOverlay() == bool(camera) || (camera && !camera->sees(one->node()))) continue;
        note(one->sortingOrder());
        one->paint(*this);
    }
}

void StillFrame::canvas(const CanvasMesh& mesh, const glm::mat4& world) {
    // The device's copy tells a mesh from an earlier one that lay at the same place in memory.
    note(&mesh, mesh.device.get(), mesh.version, world);
    for (const CanvasBatch& batch : mesh.batches) {
        const auto* texture = std::get_if<std::shared_ptr<Texture>>(&batch.texture);
        moves_ |= !texture || (batch.material && batch.material->shader() != "canvas");
        if (texture && *texture) note((*texture)->version());
    }
}

}  // namespace engine
