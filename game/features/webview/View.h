#pragma once

#include "game/common/ui/webview/View.h"

namespace Ashgrove::Game::WebView {

// One page over the whole screen.
class View : public Common::WebView::View {
public:
    static engine::Ref<View> Create(const std::string& url, const std::string& group);
    static engine::Ref<View> CreateHTMLString(const std::string& txt, const std::string& group);
};

}  // namespace Ashgrove::Game::WebView
