#include "game/common/ui/Indicator.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/GraphicCast.h"

namespace Ashgrove::Common::UI {

void Indicator::Start(bool block) {
    if (counter++ != 0 || instance) return;
    instance =
        ZORNFW::uGUI::Manager::Create<Indicator>("Prefabs/Common/UI/indicator", {.layer = ZORNFW::uGUI::Layer::System});
    instance->evtTrigger->raycastTarget = block;
}

void Indicator::Stop() {
    if (--counter != 0 || !instance) return;
    instance->node().destroy();
    instance = {};
}

}  // namespace Ashgrove::Common::UI
