#pragma once

#include "engine/space/Camera.h"
#include "game/common/animation/film.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Battle::UI {

// A summoner who moves, in front of a camera that nobody else sees them with. Goes with the picture that they are in.
class FilmedFigure : public engine::Component {
public:
    void showIn(const Ref<engine::RawImage>& picture) {
        picture_ = picture;
        lateUpdate();
    }

protected:
    void lateUpdate() override { picture_ ? Common::FX::film(*camera, *picture_) : node().destroy(); }

private:
    Ref<engine::Camera> camera;
    FIELDS(camera)

    Ref<engine::RawImage> picture_;
};

}  // namespace Ashgrove::Scenes::Battle::UI
