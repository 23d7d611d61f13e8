/*
 * Moves the environment's sky and the shared reflection picture between what was there at the
 * start and a custom set. started() keeps the defaults before it changes anything, and swap() and
 * destroyed() go back to them. The reflection sits in Material::common() and not in the
 * environment, so destroyed() has to put it back.
 */
#pragma once

#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/space/Environment.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Scene {

// Gives the environment in use another sky, or none and an even light. For artists the space bar swaps the two skies,
// and what polished things mirror: content/shaders/mirror.glsl.
class SkyboxManager : public engine::Component {
protected:
    void started() override {
        environment_ = engine::Environment::current();
        if (!environment_) return;
        defaultSkybox_ = environment_->sky;
        defaultSkyReflection_ = reflection();
        if (enableUpdate)
            engine::screen().onKey.add(engine::whileThere(this, [this](const engine::KeyInput& input) {
                if (input.down && input.key == engine::Key::Space && environment_) swap();
            }));
        // Without noSkybox the scene keeps its own sky until the first swap.
        if (!noSkybox) return;
        environment_->sky = {};
        environment_->above = environment_->below = customAmbientSkyColor;
        isCustom_ = true;
    }

    void destroyed() override {
        // Only when the custom picture is still the one in use; a picture that something else has
        // set since then stays.
        if (customSkyReflection && reflection() == customSkyReflection) reflect(defaultSkyReflection_);
    }

private:
    using Picture = std::shared_ptr<engine::Texture>;

    static Picture reflection() { return engine::Material::common().get<Picture>("_SkyReflection"); }
    static void reflect(Picture around) { engine::Material::common().set("_SkyReflection", std::move(around)); }

    void swap() {
        isCustom_ = !isCustom_;
        // With neither a custom sky nor noSkybox the sky stays as it is instead of becoming empty,
        // and only the reflection can change.
        if (!isCustom_ || customSkybox || noSkybox) environment_->sky = isCustom_ ? customSkybox : defaultSkybox_;
        if (customSkyReflection) reflect(isCustom_ ? customSkyReflection : defaultSkyReflection_);
    }

    std::shared_ptr<engine::Material> customSkybox;
    Picture customSkyReflection;
    engine::Color customAmbientSkyColor{0.8f, 0.9f, 1};
    bool noSkybox = true, enableUpdate = false;
    FIELDS(customSkybox, customSkyReflection, customAmbientSkyColor, noSkybox, enableUpdate)

    engine::Ref<engine::Environment> environment_;
    std::shared_ptr<engine::Material> defaultSkybox_;
    Picture defaultSkyReflection_;
    bool isCustom_ = false;
};

}  // namespace Ashgrove::Common::Scene
