#pragma once

#include <cstdint>

namespace engine {

// Bytes of memory: those of the device, those still free for it, and those that this program uses.
int64_t totalMemory();
int64_t freeMemory();
int64_t usedMemory();

// Memory that becomes free is kept for the next picture or file, and threads share it. Giving each back at once costs a
// start a fifth of its time, and a driver that draws without a GPU up to half of each frame.
void reuseMemory();

// Gives memory that the program no longer uses back to the device; takes some milliseconds.
void returnMemory();

}  // namespace engine
