#pragma once

#include <cstdint>

namespace engine {

// Bytes of memory: those of the device, those still free for it, and those that this program uses.
int64_t totalMemory();
int64_t freeMemory();
int64_t usedMemory();

// Gives memory that the program no longer uses back to the device; takes some milliseconds.
void returnMemory();

}  // namespace engine
