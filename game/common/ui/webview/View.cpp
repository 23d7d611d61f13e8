/*
 * Lays a web view over the rectangle between two corner nodes and loads pages of the game's site
 * or given HTML into it. Setup opens the view and connects its callbacks; PlayWebView stores an
 * address that changePage loads when no load is under way, and finishLoading then shows the page
 * or keeps the error. The other methods do nothing while webView_ is empty, which it is before
 * Setup, after a failed open and once the page has closed itself.
 */
#include "game/common/ui/webview/View.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/HttpExchange.h"
#include "engine/device/Screen.h"
#include "framework/http/Manager.h"
#include "framework/text/Manager.h"
#include "game/common/settings/servers.h"
#include "game/common/ui/ButtonCommon.h"

namespace Ashgrove::Common::WebView {
namespace {

constexpr std::string_view scheme = "https://";

// "https://host:port" of an address.
std::string_view origin(std::string_view url) { return url.substr(0, url.find('/', scheme.size())); }

std::string host(std::string_view url) {
    url = origin(url);
    url.remove_prefix(std::min(url.size(), scheme.size()));
    return std::string(url.substr(0, url.rfind(':')));
}

}  // namespace

void View::Setup() {
    if (!closeButton)
        closeButton = UI::ButtonCommon::Create(UI::ButtonCommon::Size::Medium, UI::ButtonCommon::Color::Blue,
                                               ZORNFW::Text::Manager::GetText("common_close"), {}, trsCloseRoot);
    closeButton->onClick = [this] { onClose(); };

    const auto view = node().getOrAdd<engine::WebView>();
    // insets() reads the positions of the corner nodes, so the canvases are laid out before the
    // view can ask for it.
    engine::Canvas::layOut();
    view->insets = [this] { return insets(); };
    const std::string site = host(Static::WebURL);
    if (!view->open({.trustedHost = site, .trustedCertificate = engine::HttpExchange::trusted()})) return;
    webView_ = view;
    engine::WebPage& page = webView_->page();
    page.setCookie(site, "JSESSIONID", ZORNFW::Http::Manager::SessionID);
    page.onLoaded = [this](bool succeeded, const std::string& error) { finishLoading(succeeded, error); };
    page.onClose = [this] {
        // Emptying the reference turns later calls into no-ops and lets a changePage that is still
        // waiting end.
        webView_->destroy();
        webView_ = {};
    };
    page.onMessage = [this](const engine::WebPage::Message& message) {
        // Compared as text, so scheme, host and port must all match; a message from any other page
        // is dropped.
        if (origin(message.page) == origin(Static::WebURL)) onReceiveMessage(message);
    };
}

// The rectangle between the corners, moved towards its middle by what the safe area leaves free at the ends.
engine::WebView::Insets View::insets() const {
    const auto canvas = node().above<engine::Canvas>();
    const glm::ivec2 tl = glm::floor(canvas->toScreen(viewport.tl->position())),
                     br = glm::floor(canvas->toScreen(viewport.br->position())), size = engine::screen().size;
    // Half of the height outside the safe area. Screen y grows upwards: with a height of 2000, a
    // safe height of 1800 and tl.y at 1700, the margin is 100 and the top inset 400 pixels, or 200
    // points at 2 pixels per point.
    const int margin = (size.y - int(engine::screen().safeArea().size().y)) / 2;
    const int point = engine::WebView::pixelsPerPoint();
    return {.top = (size.y + margin - tl.y) / point,
            .left = tl.x / point,
            .bottom = (br.y + margin) / point,
            .right = (size.x - br.x) / point};
}

void View::Resize(int left, int top, int right, int bottom) {
    // Replaces the function that follows the corner nodes with fixed numbers. Insets takes them in
    // the order top, left, bottom, right, unlike the parameters.
    if (webView_) webView_->insets = [=] { return engine::WebView::Insets{top, left, bottom, right}; };
}

void View::PlayWebView(const std::string& url) {
    if (!webView_) return;
    changeUrl_ = url;
    // changePage reads changeUrl_ only after its wait, so one that is already running loads the
    // newest address.
    if (!progress_.isRunning()) progress_ = run(changePage());
}

engine::Routine View::changePage() {
    while (isLoading_) co_await engine::nextFrame;
    // The page may have closed itself during the wait.
    if (!webView_) co_return;
    engine::WebPage& page = webView_->page();
    page.stop();
    page.clearCache();
    setLoading(true);
    page.load(changeUrl_);
}

void View::PlayWebViewHTMLString(const std::string& txt) {
    if (!webView_) return;
    // Unlike PlayWebView this doesn't wait for a load under way, but stops it and puts the text in
    // its place.
    setLoading(true);
    webView_->page().stop();
    webView_->page().loadText(txt);
}

void View::setLoading(bool isLoading) {
    isLoading_ = isLoading;
    waiting->setActive(isLoading);
}

void View::finishLoading(bool succeeded, const std::string& error) {
    setLoading(false);
    if (succeeded) return webView_->show();
    webView_->hide();
    ErrorMessage = error;
}

}  // namespace Ashgrove::Common::WebView
