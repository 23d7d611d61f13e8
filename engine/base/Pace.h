#pragma once

namespace engine {

// When what is done beside the frames, such as reading a file or asking a server, counts as done. A run that must go
// the same way each time leaves nothing to the speed of the machine.
enum class Pace {
    Own,      // when it is
    AtOnce,   // whoever asks waits for it
    Stalled,  // not for now
};
inline Pace sideWork = Pace::Own;

}  // namespace engine
