#pragma once

#include "framework/scene/Handover.h"

namespace Ashgrove::Scenes::Devil {

// As the argument had them.
struct Result {
    int partyIndex = -1;
    ZORNFW::Scene::Handover arg = {};
};

}  // namespace Ashgrove::Scenes::Devil
