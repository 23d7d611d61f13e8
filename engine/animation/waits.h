#pragma once

#include <string>

#include "engine/animation/Animator.h"
#include "engine/world/ComponentTable.h"

// Waits for an animator. Each also ends when the animator is gone or switched off, since nothing would come any more.
namespace engine {

// Sets a trigger, and waits for a numbered event.
Routine played(Ref<Animator> animator, std::string trigger, int event = anyEvent);
Routine reached(Ref<Animator> animator, std::string state);

}  // namespace engine
