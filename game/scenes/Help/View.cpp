/*
 * Builds the help overlay with three tabs, each a path paired with its label, under the common
 * help address.
 */
#include "game/scenes/Help/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/settings/servers.h"

namespace Ashgrove::Scenes::Help {

engine::Ref<View> View::Create(const std::string& page) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Help/help_ui",
                                                          {.group = "help", .layer = ZORNFW::uGUI::Layer::Overlay});
    // The caller's page goes in beside the tabs, and may be empty, as it is by default in the
    // argument.
    view->Setup({Common::Static::HelpURL(),
                 {{{"basic/", "help_tab_basic"}, {"info/", "help_tab_contents"}, {"other/", "help_tab_other"}}}},
                page);
    return view;
}

}  // namespace Ashgrove::Scenes::Help
