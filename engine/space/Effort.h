#pragma once

#include "engine/world/World.h"

namespace engine {

// How much work goes into the pictures of things in space. Whoever knows the device and its player says so.
struct Effort {
    int lights = 1;      // on a thing: the sun, and the lamps that shine on it most
    int anisotropy = 1;  // how many times a floor's picture is looked up where it recedes
    int shadowSize = 0;  // of the shadows' map, in pixels across; 0 casts none
    bool soft = false;   // shadows have soft edges

    static constexpr int maxLights = 4;
    static Effort& current() { return World::current().part<Effort>(); }
};

}  // namespace engine
