#pragma once

#include "framework/art/particles.h"

namespace Ashgrove::Common {

// Draws particles to a target, faster and faster.
class ParticleSeekOptimized : public ZORNFW::Art::Particle::Behaviour {
    void change(std::vector<engine::Particle>& particles) override;

    engine::Ref<engine::Node> target;
    float force = 10;  // speed that a second adds
    FIELDS(target, force)
};

}  // namespace Ashgrove::Common
