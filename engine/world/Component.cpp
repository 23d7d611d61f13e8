/*
 * Works out whether a component is live, and leaves destruction and the stopping of routines to
 * the current world.
 */
#include "engine/world/Component.h"

#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace engine {

void Component::setEnabled(bool enabled) {
    enabled_ = enabled;
    setLive(enabled_ && created_ && node_->isActive());
}

void Component::destroy() { World::current().dyingComponents_.emplace_back(this); }

void Component::stopRoutines() { World::current().stopRoutines(*this); }

}  // namespace engine
