/*
 * Builds a badge under the given node and sets its number at once: 99 reads "99", 100 reads "99+".
 */
#include "game/common/ui/Badge.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::UI {

engine::Ref<Badge> Badge::Create(int num, const engine::Ref<engine::Node>& trs) {
    const auto badge = ZORNFW::uGUI::Manager::Create<Badge>("Prefabs/Common/UI/badge", {.root = trs});
    badge->Setup(num);
    return badge;
}

}  // namespace Ashgrove::Common::UI
