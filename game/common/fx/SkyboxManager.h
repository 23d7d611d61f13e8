/*
 * Takes over the current environment's sky at the start, and empties it at once if noSkybox is
 * set. With enableUpdate the space bar calls swap(), which goes back and forth between the kept
 * sky and the custom one. It changes the sky alone: the even light from the start stays.
 */
#pragma once

#include "engine/device/Screen.h"
#include "engine/space/Environment.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Scene {

// Gives the environment in use another sky, or none and an even light. For artists the space bar swaps the two skies.
class SkyboxManager : public engine::Component {
protected:
    void started() override {
        environment_ = engine::Environment::current();
        if (!environment_) return;
        // Has to come before noSkybox empties the sky below, or swap() would have nothing to go
        // back to.
        defaultSkybox_ = environment_->sky;
        if (enableUpdate)
            engine::screen().onKey.add(engine::whileThere(this, [this](const engine::KeyInput& input) {
                if (input.down && input.key == engine::Key::Space && environment_) swap();
            }));
        if (!noSkybox) return;
        environment_->sky = {};
        environment_->above = environment_->below = customAmbientSkyColor;
        // The empty sky counts as the custom one, so the first press brings the default back.
        isCustom_ = true;
    }

private:
    void swap() {
        isCustom_ = !isCustom_;
        // Without a customSkybox, noSkybox decides: if it is set the custom state is an empty sky,
        // else the sky is left alone.
        if (!isCustom_ || customSkybox || noSkybox) environment_->sky = isCustom_ ? customSkybox : defaultSkybox_;
    }

    std::shared_ptr<engine::Material> customSkybox;
    engine::Color customAmbientSkyColor{0.8f, 0.9f, 1};
    bool noSkybox = true, enableUpdate = false;
    FIELDS(customSkybox, customAmbientSkyColor, noSkybox, enableUpdate)

    engine::Ref<engine::Environment> environment_;
    std::shared_ptr<engine::Material> defaultSkybox_;
    bool isCustom_ = false;
};

}  // namespace Ashgrove::Common::Scene
