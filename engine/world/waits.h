#pragma once

#include "engine/base/Routine.h"

namespace engine {

// Waits for routines, named by what they count.
Routine frames(int count);
Routine seconds(float duration);      // scaled: stand still while the game is paused
Routine realSeconds(float duration);  // run on

}  // namespace engine
