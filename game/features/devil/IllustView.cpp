/*
 * Shifts, scales and turns a picture by the place listed for its name. An id without a kind
 * changes nothing.
 */
#include "game/features/devil/IllustView.h"

#include "engine/world/Node.h"
#include "game/features/devil/illustrations.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Devil {

void IllustView::Setup(int id) {
    if (const auto& kind = Common::Context::FindDevil(id)) Setup(kind->img);
}

void IllustView::Setup(const std::string& name) {
    engine::RectTransform& rect = node().makeRect();
    // Taken once, before the first place is applied. Each call starts from it again, so places
    // don't add up from picture to picture.
    if (!frame_) frame_ = {rect.anchoredPosition(), node().localScale(), node().localRotation()};
    rect.setAnchoredPosition(frame_->position);
    node().setLocalScale(frame_->scale);
    node().setLocalRotation(frame_->rotation);
    if (const auto* place = Common::Context::GetDevilIllust(ilstTrsName, name)) place->Apply(node());
}

}  // namespace Ashgrove::Game::Devil
