/*
 * Builds the notice view from its prefab and sets it up with the site's address, three tabs and
 * the page asked for.
 */
#include "game/scenes/Notice/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/settings/servers.h"

namespace Ashgrove::Scenes::Notice {

engine::Ref<View> View::Create(const std::string& page) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Notice/notice_ui", {.group = "notice"});
    // Each tab pairs a path with the text key of its label.
    view->Setup(
        {Common::Static::NoticeURL(),
         {{{"all/", "notice_tab_all"}, {"event/", "notice_tab_event"}, {"operation/", "notice_tab_operation"}}}},
        page);
    return view;
}

}  // namespace Ashgrove::Scenes::Notice
