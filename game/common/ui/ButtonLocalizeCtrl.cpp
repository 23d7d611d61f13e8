/*
 * Decides once, on creation, whether the node is shown in this service.
 */
#include "game/common/ui/ButtonLocalizeCtrl.h"

#include "engine/device/Device.h"
#include "engine/world/Node.h"
#include "game/common/settings/service.h"

namespace Ashgrove::Common::UI {

void ButtonLocalizeCtrl::created() {
    using Static::CoordinationServiceId;
    // A development build belongs to no country, so the device's language decides.
    const bool isJapanese = Static::CurrentServiceId == CoordinationServiceId::Development
                                ? engine::Device::current().language() == "ja"
                                : Static::CurrentServiceId == CoordinationServiceId::DistributionJa;
    // With isOverseaEnable false, Japanese shows the node; with true, Japanese hides it.
    node().setActive(isJapanese != isOverseaEnable);
}

}  // namespace Ashgrove::Common::UI
