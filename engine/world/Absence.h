#pragma once

namespace engine {

// For how long the world has stood still while time went on: the player was elsewhere, or the device slept.
//
//     world.part<Absence>().seconds
struct Absence {
    double seconds = 0;
};

}  // namespace engine
