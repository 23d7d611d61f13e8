#pragma once

#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::GachaLineup {

std::string GetGachaLineupURL(int gacha);

// The server's page of what a summoning can bring, and how likely that is.
class Control : public Common::Scene::Screen {
protected:
    void open() override;
};

}  // namespace Ashgrove::Scenes::GachaLineup
