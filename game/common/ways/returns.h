#pragma once

#include "game/common/ways/Attribute.h"
#include "game/common/words.h"

OPENS(Init, "Init")
OPENS(Title, "Title")

// The ways back to the start.
namespace Ashgrove::Common::Static {

// Leaves everything for the title, or for the very first step of the client. Once, however many ask for it; and from
// then on screens do nothing more, no other way is taken, and no message leaves that needs a login.
void ReturnTitle(Sys::Scene::Wipe wipe = Sys::Scene::Wipe::Fade);
void ReturnInit();

// Deletes all files that were downloaded, and begins anew, if the player says yes to the question with this key.
Routine askToClearCache(const char* question);

// On their way there. The scenes that they lead to clear the first two when the player can act.
struct Returns {
    bool isReturnTitle = false, isReturnInit = false;
    int number = 0;  // of all returns since the client was started
};
Returns& returns();
bool isReturning();

}  // namespace Ashgrove::Common::Static
