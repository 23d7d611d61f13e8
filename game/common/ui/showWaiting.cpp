/*
 * Polls isOver once a frame and starts the indicator when more than a second of unscaled time has
 * gone by. Sign pairs Start with Stop, so the indicator is also released when the routine is
 * stopped midway, and a short wait never touches it.
 */
#include "game/common/ui/showWaiting.h"

#include "engine/world/World.h"
#include "game/common/ui/Indicator.h"

namespace Ashgrove::Common::UI {

Routine showWaiting(std::function<bool()> isOver) {
    struct Sign {
        Sign() { Indicator::Start(false); }
        ~Sign() { Indicator::Stop(); }
    };
    std::optional<Sign> sign;
    for (const double start = engine::frameTime().unscaledTime; !isOver(); co_await engine::nextFrame)
        if (!sign && engine::frameTime().unscaledTime > start + 1) sign.emplace();
}

}  // namespace Ashgrove::Common::UI
