#pragma once

#include "engine/base/Routine.h"

namespace engine {

// Runs two routines side by side, until both have ended.
inline Routine together(Routine one, Routine other) {
    for (bool isRunning = one.next(); other.next() || isRunning; isRunning = one.next()) co_await nextFrame;
}

}  // namespace engine
