#pragma once

#include "game/common/words.h"

// Tells the player what went wrong with the servers or with files, and offers what helps: the way to the store when the
// client is too old, the official site during maintenance, else the way back to where the game can go on from.
namespace Ashgrove::Common::UI::DialogError {

// Ends when the player has answered, whichever way that leads.
Routine Open(std::string msg, int resCode);

}  // namespace Ashgrove::Common::UI::DialogError
