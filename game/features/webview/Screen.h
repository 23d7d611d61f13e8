#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/webview/View.h"

namespace Ashgrove::Game::WebView {

// A screen that is one web page, until the player closes it.
class Screen : public Common::Scene::PopUp {
protected:
    // For open.
    void showPage(const Ref<Common::WebView::View>& page) {
        own(page)->onClose = [this] { back(); };
    }
};

}  // namespace Ashgrove::Game::WebView
