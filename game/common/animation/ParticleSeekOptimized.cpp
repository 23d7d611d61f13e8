/*
 * Each call adds velocity towards the target, force times the frame's seconds however far it is;
 * particles within 1e-5 of the goal are skipped, since a zero vector can't be normalized.
 */
#include "game/common/animation/ParticleSeekOptimized.h"

#include "engine/world/World.h"

namespace Ashgrove::Common {

void ParticleSeekOptimized::change(std::vector<engine::Particle>& particles) {
    const glm::vec3 goal = toSpace(target->position());
    for (engine::Particle& particle : particles)
        if (const glm::vec3 way = goal - particle.position; glm::length(way) > 1e-5f)
            particle.velocity += glm::normalize(way) * force * engine::frameTime().delta;
}

}  // namespace Ashgrove::Common
