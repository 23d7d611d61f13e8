#include "game/common/ui/showWaiting.h"

#include "engine/world/World.h"
#include "game/common/ui/widgets.h"

namespace Ashgrove::Common::UI {

Routine showWaiting(std::function<bool()> isOver) {
    struct Indicator {
        Indicator() { startIndicator(); }
        ~Indicator() { stopIndicator(); }
    };
    std::optional<Indicator> indicator;
    for (const double start = engine::frameTime().unscaledTime; !isOver(); co_await engine::nextFrame)
        if (!indicator && engine::frameTime().unscaledTime > start + 1) indicator.emplace();
}

}  // namespace Ashgrove::Common::UI
