/*
 * Shares one indicator among all who wait: it is made by the first Start and destroyed by the Stop
 * that brings the count to zero, so each Start needs its Stop.
 */
#include "game/common/ui/Indicator.h"

#include "framework/ugui/Manager.h"
#include "game/common/touch/GraphicCast.h"

namespace Ashgrove::Common::UI {

void Indicator::Start(bool block) {
    if (!instance) {
        instance = ZORNFW::uGUI::Manager::Create<Indicator>("Prefabs/Common/UI/indicator",
                                                            {.layer = ZORNFW::uGUI::Layer::System});
        instance->evtTrigger->raycastTarget = block;
    }
    ++instance->counter_;
}

void Indicator::Stop() {
    // After two Starts the first Stop leaves 1 and the indicator stays. A Stop with none there
    // does nothing.
    if (!instance || --instance->counter_ != 0) return;
    instance->node().destroy();
    instance = {};
}

}  // namespace Ashgrove::Common::UI
