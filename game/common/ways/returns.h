#pragma once

#include "engine/base/Event.h"
#include "game/common/ways/Attribute.h"
#include "game/common/words.h"

OPENS(Init, "Init")
OPENS(Title, "Title")

// The ways back to the start.
namespace Ashgrove::Common::Static {

// Leaves everything for the title, or for the very first step of the client. Once, however many ask for it; and from
// then on screens do nothing more, no other way is taken, messages on their way are given up, and no other leaves that
// needs a login.
void ReturnTitle(Sys::Scene::Wipe wipe = Sys::Scene::Wipe::Fade);
void ReturnInit(Sys::Scene::Wipe wipe = Sys::Scene::Wipe::Fade);

// Deletes all files that were downloaded, and begins anew, if the player says yes to the question with this key.
Routine askToClearCache(const char* question);

struct Returns {
    // On their way there. The scenes that they lead to clear these when the player can act.
    bool isReturnTitle = false, isReturnInit = false;
    engine::Event<> onBegin;
};
Returns& returns();
bool isReturning();

}  // namespace Ashgrove::Common::Static
