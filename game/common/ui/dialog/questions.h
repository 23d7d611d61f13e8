#pragma once

#include "engine/world/RunningRoutine.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/words.h"

// Dialogs that a routine waits for: the one way to ask the player something. Each takes the back key, answers once
// however it goes, and goes when the routine is stopped, so that none outlives its screen.
namespace Ashgrove {

// The number of the button that closed it, from the left, or -1 when it went without one.
Task<int> choice(Common::UI::Dialog::Content content);
// The same for a dialog of its own kind, which has been set up.
Task<int> answerOf(Ref<Common::UI::Dialog::View> dialog);

// Cancel and OK; Close alone.
Task<bool> agrees(std::string question, std::string title = {});
Routine reads(std::string message, std::string title = {});

// Runs what the player has to hear whatever becomes of the screen that it began on, such as why a message was refused.
engine::RunningRoutine outliveScreens(Routine routine);

}  // namespace Ashgrove
