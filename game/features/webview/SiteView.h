#pragma once

#include <array>

#include "game/common/ui/Tab.h"
#include "game/common/ui/webview/View.h"

namespace Ashgrove::Game::WebView {

// Shows a part of the web site whose pages lie in three folders, with a tab for each.
class SiteView : public Common::WebView::View {
protected:
    struct Folder {
        std::string name;      // "event/"
        std::string_view key;  // of the tab's text
    };
    struct Site {
        std::string address;
        std::array<Folder, 3> folders;
    };

    // Opens a page, given from the site's address on; the first folder if it isn't one in these folders.
    void Setup(const Site& site, const std::string& page);

    engine::Ref<engine::Node> trsTabRoot;
    FIELDS_BEFORE(Common::WebView::View, trsTabRoot)
};

}  // namespace Ashgrove::Game::WebView
