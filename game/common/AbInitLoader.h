#pragma once

#include <functional>

namespace Ashgrove::Common::AbInitLoader {

// Watches over the files that a screen has just asked for, or asks for in this frame: tells the player what goes wrong,
// and the screen when all are done, with no if anything went wrong on the way. A file that can't be loaded sends the
// player to the title, or is tried again.
void Setup(std::function<void(bool success)> callback, bool errorReturnTitle);

}  // namespace Ashgrove::Common::AbInitLoader
