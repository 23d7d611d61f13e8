/*
 * Builds the page view from its prefab and starts it on either an address or a string of HTML.
 */
#include "game/features/webview/View.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::WebView {
namespace {

// Both ways in go through here, so that Setup has run before a page is played.
engine::Ref<View> create(const std::string& group) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/WebView/webview", {.group = group});
    view->Setup();
    return view;
}

}  // namespace

engine::Ref<View> View::Create(const std::string& url, const std::string& group) {
    const auto view = create(group);
    view->PlayWebView(url);
    return view;
}

engine::Ref<View> View::CreateHTMLString(const std::string& txt, const std::string& group) {
    const auto view = create(group);
    view->PlayWebViewHTMLString(txt);
    return view;
}

}  // namespace Ashgrove::Game::WebView
