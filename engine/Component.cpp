/*
 * Turns components on and off, and leaves ending them and their routines to the current World.
 */
#include "engine/Component.h"

#include "engine/Node.h"
#include "engine/World.h"

namespace engine {

void Component::setEnabled(bool enabled) {
    enabled_ = enabled;
    // Before creation the wish is only remembered, and node_ isn't looked at.
    setLive(enabled_ && created_ && node_->isActive());
}

void Component::destroy() { World::current().dyingComponents_.emplace_back(this); }

void Component::stopRoutines() { World::current().stopRoutines(*this); }

}  // namespace engine
