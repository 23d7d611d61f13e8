#pragma once

#include "engine/space/Material.h"
#include "game/battle/hud/parts/Panel.h"

namespace Ashgrove::Scenes::Battle::UI {

// The stage out of focus, behind the HUD. Where the quality has no blurred picture of it, the stage stays as it is.
class StageBlur : public Panel {
protected:
    void update() override {
        const auto blurred = engine::Material::common().get<std::shared_ptr<engine::RenderTexture>>("_BlurTex");
        picture->setTexture(blurred);
        picture->setEnabled(blurred != nullptr);
    }

private:
    Ref<engine::RawImage> picture;
    FIELDS_BEFORE(Panel, picture)
};

}  // namespace Ashgrove::Scenes::Battle::UI
