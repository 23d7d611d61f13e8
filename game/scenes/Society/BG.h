#pragma once

#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Scenes::Society {

// The society's hall, behind all of its screens.
class BG : public engine::Component {
public:
    void load() { Common::UI::ImageLoader::Request(rimg, "society_bg.png"); }

private:
    Ref<engine::RawImage> rimg;
    FIELDS(rimg)
};

}  // namespace Ashgrove::Scenes::Society
