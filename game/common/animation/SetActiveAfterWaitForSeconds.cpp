/*
 * Hides the listed nodes at the start, unless they are the ones to be hidden later, and switches
 * them once after the wait.
 */
#include "game/common/animation/SetActiveAfterWaitForSeconds.h"

#include "engine/world/waits.h"
#include "game/common/settings/graphics.h"

namespace Ashgrove::Common::Animation {

void SetActiveAfterWaitForSeconds::started() {
    if (!invertActive)
        for (const auto& thing : activeObject)
            if (thing) thing->setActive(false);
    const bool isSimple = Context::GraphicsQuality() == Context::GraphicsQualityLevel::Low;
    // At Low without activeInLowMode the routine isn't run, so what was hidden above stays hidden.
    // Hiding runs at every quality.
    if (!isSimple || activeInLowMode || invertActive) run(SetActiveCall());
}

engine::Routine SetActiveAfterWaitForSeconds::SetActiveCall() {
    co_await engine::seconds(seconds);
    for (const auto& thing : activeObject)
        if (thing) thing->setActive(!invertActive);
}

}  // namespace Ashgrove::Common::Animation
