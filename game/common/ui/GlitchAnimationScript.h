#pragma once

#include <glm/vec4.hpp>
#include <memory>

#include "engine/base/Color.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class Material;
}

namespace Ashgrove::Common::UI {

// Shows the picture on its node like a bad reception, by values that clips can move. The shader says what each does.
class GlitchAnimationScript : public engine::Component {
public:
    engine::Color color;
    float alpha = 1;
    float offsetU = 0, offsetV = 0, rotation = 0, scale = 1;
    float pixelGlitchInt = 0, pixelGlitchWidth = 0.05f, pixelGlitchAnim = 0, pixelGlitchDir = 0;
    float colorPhaseInt = 0;
    glm::vec4 colorPhaseDir{1, 0, 0, 0};
    float scanline = 0, scanlineSpd = 0;
    float pixelCountU = 0, pixelCountV = 0;
    FIELDS(color, alpha, offsetU, offsetV, rotation, scale, pixelGlitchInt, pixelGlitchWidth, pixelGlitchAnim,
           pixelGlitchDir, colorPhaseInt, colorPhaseDir, scanline, scanlineSpd, pixelCountU, pixelCountV)

protected:
    void created() override;
    void lateUpdate() override;

private:
    std::shared_ptr<engine::Material> material_;
};

}  // namespace Ashgrove::Common::UI
