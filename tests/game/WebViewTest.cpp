/*
 * Opens web pages from two local sites and checks whose messages the game hears and which cookies
 * each site receives. Both sites serve the same page with the same certificate, so their address
 * is what tells them apart. The second test drives a page directly, without the view around it.
 */
#include "game/webview/View.h"

#include "engine/HttpExchange.h"
#include "framework/http/Manager.h"
#include "game/common/static/session.h"
#include "server/certificate.h"
#include "tests/game/Interface.h"
#include "tests/support/Site.h"
#include "tests/support/TemporaryFolder.h"

using testing::ElementsAre;

namespace {

struct WebViewTest : testing::Test {
    WebViewTest() { interface.player.patience = 60; }
    bool hasSpoken(const tests::Site& site) {
        // The first visit loads the page. The second is its fetch, half a second after the message
        // was sent, so a message that would get through has done so by then.
        return interface.player.waitUntil([&] { return site.visits() > 1; });
    }

    tests::Interface interface;
    TemporaryFolder folder;
    // Comes after the folder that it is kept in and before the sites that use it, as members are
    // built in this order.
    const GameServer::Certificate files = GameServer::findCertificate(folder.path);
    // Sends the game a message, and comes back once that must have arrived.
    const std::string page = "<script>location = 'game://Gacha'; setTimeout(() => fetch('/page'), 500)</script>";
    const tests::Site ours{files.certificate, files.key, page}, theirs{files.certificate, files.key, page};
};

TEST_F(WebViewTest, HearsOnlyOurOwnPages) {
    engine::HttpExchange::trust(files.certificate);
    Ashgrove::Common::Static::WebURL = ours.page() + "/";
    ZORNFW::Http::Manager::SessionID = "secret";
    const auto view = Ashgrove::Game::WebView::View::Create(theirs.page(), "page");
    std::vector<std::string> senders;
    view->onReceiveMessage = [&](const engine::WebPage::Message& message) { senders.push_back(message.page); };
    ASSERT_TRUE(hasSpoken(theirs));
    view->PlayWebView(ours.page());
    ASSERT_TRUE(hasSpoken(ours));
    EXPECT_EQ(ours.cookies(), "JSESSIONID=secret");
    // Both pages sent the message, but the handler got the one from the site under WebURL.
    EXPECT_THAT(senders, ElementsAre(ours.page()));
}

TEST_F(WebViewTest, GivesCookiesToTheirOwnHostOnly) {
    const auto page =
        engine::WebPage::open(100, 100, {.trustedHost = "localhost", .trustedCertificate = files.certificate});
    page->setCookie("ashgrove.example", "session", "secret");
    page->setCookie("localhost", "colour", "violet");
    page->load(theirs.page());
    ASSERT_TRUE(interface.player.waitUntil([&] {
        // No view steps this page, so the condition does it each time it is asked.
        page->step();
        return theirs.visits() > 0;
    }));
    // The cookie for the other host stays behind, although it was set on the same page.
    EXPECT_EQ(theirs.cookies(), "colour=violet");
}

}  // namespace
