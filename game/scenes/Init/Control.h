#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Http {
struct GetUrlResponse;
}

namespace Ashgrove::Scenes::Init {

// Finds the servers and learns what files they have. The player sees only that it takes a moment; whatever needs a
// fresh start comes back here.
class Control : public Common::Scene::With<Argument> {
    Task<bool> load() override;
    Routine begin() override;
    void back() override {}

    // These two ask until they have their answer.
    Routine requestDirectory();
    Routine requestLoadInfo();
    void enter(const Http::GetUrlResponse& directory);
    Task<bool> loadCatalogue();

    bool isVersionUp_ = false;  // the client is too old for the servers
};

}  // namespace Ashgrove::Scenes::Init
