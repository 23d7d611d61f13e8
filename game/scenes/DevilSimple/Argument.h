#pragma once

#include <memory>

namespace Ashgrove::Http::Devil {
struct SCDevil;
}

namespace Ashgrove::Scenes::DevilSimple {

// The devil whose details open over the present screen.
struct Argument {
    std::shared_ptr<const Http::Devil::SCDevil> devil;
    bool isAnalyze = false;  // shows only the resistances that the player has found out
    bool isPvp = false;      // as another player's devil is shown
    int fakeAlz = 0;         // attributes whose resistance is shown without what skills change
};

}  // namespace Ashgrove::Scenes::DevilSimple
