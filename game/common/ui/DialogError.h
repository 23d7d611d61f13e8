#pragma once

#include <functional>
#include <string>

// Tells the player what went wrong with the servers or with files, and offers what helps: the way to the store when the
// client is too old, the official site during maintenance, else the way back to where the game can go on from.
namespace Ashgrove::Common::UI::DialogError {

// close is called when the player has answered, and closed when the dialog has gone.
void Open(const std::string& msg, int resCode, std::function<void()> close, std::function<void()> closed);

}  // namespace Ashgrove::Common::UI::DialogError
