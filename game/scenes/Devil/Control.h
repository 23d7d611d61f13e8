#pragma once

#include "game/features/devil/DetailScreen.h"

namespace Ashgrove::Scenes::Devil {

// A devil's own screen, which nearly every list of devils leads to.
class Control : public Game::Devil::DetailScreen {
private:
    void open() override;
    Routine begin() override;
    void back() override;
};

}  // namespace Ashgrove::Scenes::Devil
