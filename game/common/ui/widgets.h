#pragma once

#include <functional>
#include <string>

#include "engine/base/Routine.h"

// The widgets by which the rooms below the screens speak to the player. Whoever draws them sets these.
namespace Ashgrove::Common::UI {

// Tells the player what went wrong, and ends when that has been read. What it offers goes by the server's result code.
inline std::function<engine::Routine(std::string message, int resCode)> showError;

// Calls are counted; while any is open, the player waits and can touch nothing but what the system asks.
inline std::function<void()> startIndicator, stopIndicator;

// A short message that passes over the screen.
inline std::function<void(const std::string& message)> showFlyText;

// Folds the menu bar if it lies spread over the screen, and says whether it did.
inline std::function<bool()> foldMenuBar;

}  // namespace Ashgrove::Common::UI
