#pragma once

#include <pugixml.hpp>

#include "engine/animation/AnimatorStates.h"

namespace engine {

// The states of an <animator> in a template; content/templates/README.md says how they are written.
AnimatorStates readClips(pugi::xml_node animator);

}  // namespace engine
