#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Caution {

// Tells the player what to mind while playing, and waits until it has been read.
class Control : public Common::Scene::With<Argument> {
    void open() override;
    void back() override {}
};

}  // namespace Ashgrove::Scenes::Caution
