#pragma once

#include <functional>
#include <string>

// The widgets by which the rooms below the screens speak to the player. Whoever draws them sets these.
namespace Ashgrove::Common::UI {

// What it offers goes by the server's result code. It calls close when the player has answered, and closed when it is
// gone.
using Callback = std::function<void()>;
inline std::function<void(const std::string& message, int resCode, Callback close, Callback closed)> showError;

// Calls are counted; while any is open, the player waits and can touch nothing.
inline std::function<void()> startIndicator, stopIndicator;

// A short message that passes over the screen.
inline std::function<void(const std::string& message)> showFlyText;

}  // namespace Ashgrove::Common::UI
