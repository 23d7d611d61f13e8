/*
 * Creates both buttons from their templates through the Manager, which receives the caller's group
 * and root; either may be left empty, as the defaults in the header are.
 */
#include "game/common/ui/HeaderButton.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Common::UI {

using engine::Ref;
using ZORNFW::uGUI::Manager;

Ref<ButtonBack> ButtonBack::Create(const Ref<engine::Node>& root, const std::string& group) {
    return Manager::Create<ButtonBack>("Prefabs/Common/UI/button_back", {.group = group, .root = root});
}

Ref<ButtonNext> ButtonNext::Create(const Ref<engine::Node>& root, const std::string& group) {
    return Manager::Create<ButtonNext>("Prefabs/Common/UI/button_next", {.group = group, .root = root});
}

}  // namespace Ashgrove::Common::UI
