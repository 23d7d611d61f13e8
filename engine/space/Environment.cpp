/*
 * Picks the last live environment in the list of them all, or none.
 */
#include "engine/space/Environment.h"

namespace engine {

Ref<Environment> Environment::current() {
    const auto& all = Listed<Environment>::all();
    const auto found = std::find_if(all.rbegin(), all.rend(), [](const auto* one) { return one->isLive(); });
    return found == all.rend() ? nullptr : *found;
}

}  // namespace engine
