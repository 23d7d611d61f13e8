#pragma once

#include "game/common/ui/dialog/View.h"
#include "game/common/words.h"

// Dialogs that a routine waits for. Each takes the back key, answers once, and goes when the routine is stopped, so
// that none outlives its screen.
namespace Ashgrove {

// The number of the button that closed it, from the left, or -1 for the back key.
Task<int> choice(Common::UI::Dialog::Content content);
// The same for a dialog of its own kind, which has been set up.
Task<int> answerOf(Ref<Common::UI::Dialog::View> dialog);

// Cancel and OK; Close alone.
Task<bool> agrees(std::string question, std::string title = {});
Routine reads(std::string message, std::string title = {});

}  // namespace Ashgrove
