#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/GachaLineup/Argument.h"

namespace Ashgrove::Scenes::GachaLineup {

std::string GetGachaLineupURL(int gacha);

// The server's page of what a summoning can bring, and how likely that is.
class Control : public Common::Scene::With<Argument> {
protected:
    void open() override;
};

}  // namespace Ashgrove::Scenes::GachaLineup
