#pragma once

#include "engine/assets/Texture.h"
#include "engine/base/fields.h"
#include "engine/space/Material.h"
#include "engine/world/Component.h"

namespace Ashgrove::Utility {

// The light that always falls on a stage, painted as a picture: <LightingData light="fusion_light"/>. A surface takes
// it from where its material's _LightMapPlace says (content/shaders/figure.glsl).
class LightingData : public engine::Component {
protected:
    void enabled() override { engine::Material::common().set(property, light); }
    void disabled() override {
        // Unless another stage's is in use by now
        if (engine::Material::common().get<std::shared_ptr<engine::Texture>>(property) == light)
            engine::Material::common().set(property, std::shared_ptr<engine::Texture>());
    }

private:
    static constexpr const char* property = "_LightMap";

    std::shared_ptr<engine::Texture> light;
    FIELDS(light)
};

}  // namespace Ashgrove::Utility
