#pragma once

#include "engine/base/Action.h"
#include "engine/base/fields.h"
#include "engine/media/WebView.h"

namespace Ashgrove::Common::UI {
class ButtonCommon;
}

namespace Ashgrove::Common::WebView {

// Shows pages of the game's web site over a part of a screen, with a button that closes them.
class View : public engine::Component {
public:
    engine::Action<const engine::WebPage::Message&> onReceiveMessage;  // from our own pages only
    engine::Action<> onClose;
    std::string ErrorMessage;  // why the last page wasn't shown

    // Once, before any page is opened.
    void Setup();
    // Of several addresses that are given while a page is still loading, only the last is opened.
    void PlayWebView(const std::string& url);
    void PlayWebViewHTMLString(const std::string& txt);
    // From the edges of the screen, in points of the page.
    void Resize(int left, int top, int right, int bottom);

protected:
    struct Viewport {
        engine::Ref<engine::Node> tl, br;  // at two corners of the page
        FIELDS(tl, br)
    };

    Viewport viewport;
    engine::Ref<engine::Node> trsCloseRoot;
    engine::Ref<engine::Node> waiting;  // seen while a page loads
    engine::Ref<UI::ButtonCommon> closeButton;
    FIELDS(viewport, trsCloseRoot, waiting, closeButton)

private:
    engine::WebView::Insets insets() const;
    engine::Routine changePage();
    void setLoading(bool isLoading);
    void finishLoading(bool succeeded, const std::string& error);

    engine::Ref<engine::WebView> webView_;
    bool isLoading_ = false;
    std::string changeUrl_;
    engine::RunningRoutine progress_;
};

}  // namespace Ashgrove::Common::WebView
