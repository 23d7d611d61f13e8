#pragma once

#include "engine/base/fields.h"
#include "engine/space/ParticleSystem.h"

namespace Ashgrove::Common {

// Makes an effect larger or smaller as a whole, once. Its particles grow with their node, but what pulls them down does
// not.
class EffectScaler : public engine::Component {
protected:
    void started() override {
        node().setLocalScale(node().localScale() * scale);
        for (const auto& particles : node().below<engine::ParticleSystem>(true)) particles->gravity *= scale;
    }

private:
    float scale = 1;
    FIELDS(scale)
};

}  // namespace Ashgrove::Common
