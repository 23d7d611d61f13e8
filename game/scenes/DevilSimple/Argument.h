#pragma once

#include <cstdint>
#include <memory>

namespace Ashgrove::Http::Devil {
struct SCDevil;
}

namespace Ashgrove::Scenes::DevilSimple {

// The devil whose details open over the present screen.
struct Argument {
    static constexpr const char* scene = "DevilSimple";
    std::shared_ptr<const Http::Devil::SCDevil> devil = {};  // none: the server is asked for userId's uniqId
    bool isAnalyze = false;                                  // shows only the resistances that the player has found out
    bool isPvp = false;                                      // as another player's devil is shown
    int fakeAlz = 0;  // attributes whose resistance is shown without what skills change
    int userId = 0;   // 0 is the player
    int64_t uniqId = 0;
};

}  // namespace Ashgrove::Scenes::DevilSimple
