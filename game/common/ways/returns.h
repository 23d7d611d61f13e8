#pragma once

#include "game/common/ways/Attribute.h"
#include "game/common/words.h"

OPENS(Init, "Init")
OPENS(Title, "Title")

// The ways back to the start.
namespace Ashgrove::Common::Static {

// Leaves everything for the title, or for the very first step of the client. Once, however many ask for it.
void ReturnTitle();
void ReturnInit();
// The same by the player's own wish.
Sys::Scene::AttributeRef toTitle(Sys::Scene::Wipe wipe = Sys::Scene::Wipe::Fade);

// Deletes all files that were downloaded, and begins anew, if the player says yes to the question with this key.
Routine askToClearCache(const char* question);

// On their way there; the scenes that they lead to clear them when their control starts.
inline bool isReturnTitle = false, isReturnInit = false;
inline bool isReturning() { return isReturnTitle || isReturnInit; }

}  // namespace Ashgrove::Common::Static
