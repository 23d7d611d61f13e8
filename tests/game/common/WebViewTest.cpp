/*
 * Opens web pages from two local sites and checks which messages are heard, which cookies are sent
 * and which path a notice leads to. Both sites serve the same page and differ only in their
 * address, so any difference comes from the client's own rules. Sites record their visits, and the
 * tests wait for those records before they check anything.
 */
#include "game/features/webview/View.h"

#include "engine/device/HttpExchange.h"
#include "framework/http/Manager.h"
#include "game/common/settings/servers.h"
#include "game/scenes/Notice/View.h"
#include "server/certificate.h"
#include "tests/game/Interface.h"
#include "tests/support/Site.h"
#include "tests/support/TemporaryFolder.h"

using testing::ElementsAre;

namespace {

struct WebViewTest : testing::Test {
    WebViewTest() {
        interface.player.patience = 60;
        engine::HttpExchange::trust(files.certificate);
        // Makes the first site the game's own; it has to be set before a view is created.
        Ashgrove::Common::Static::WebURL = ours.address();
        ZORNFW::Http::Manager::SessionID = "secret";
    }
    // The first question that comes, once the page has sent its message, too.
    tests::Site::Visit visit(const tests::Site& site) {
        const size_t known = site.visits().size();
        // The page sends its message at once and asks for /later half a second afterwards. Two new
        // visits therefore mean that the message has had its time: with 2 known, it waits for 4
        // and returns the third.
        if (!interface.player.waitUntil([&] { return site.visits().size() > known + 1; })) return {"none", ""};
        return site.visits()[known];
    }

    tests::Interface interface;
    TemporaryFolder folder;
    // The order of these members matters: the certificate needs the folder, and both sites need
    // the certificate and the page.
    const GameServer::Certificate files = GameServer::findCertificate(folder.path);
    const std::string page = "<script>location = 'game://Gacha'; setTimeout(() => fetch('/later'), 500)</script>";
    const tests::Site ours{files.certificate, files.key, page}, theirs{files.certificate, files.key, page};
};

TEST_F(WebViewTest, HearsOnlyOurOwnPages) {
    const auto view = Ashgrove::Game::WebView::View::Create(theirs.address(), "page");
    std::vector<std::string> senders;
    view->onReceiveMessage = [&](const engine::WebPage::Message& message) { senders.push_back(message.page); };
    visit(theirs);
    view->PlayWebView(ours.address());
    EXPECT_EQ(visit(ours).cookies, "JSESSIONID=secret");
    // The other site has sent the same message before, but it must not appear here.
    EXPECT_THAT(senders, ElementsAre(ours.address()));
}

TEST_F(WebViewTest, GivesCookiesToTheirOwnHostOnly) {
    const auto page =
        engine::WebPage::open(100, 100, {.trustedHost = "localhost", .trustedCertificate = files.certificate});
    // Both cookies are set before loading, since the first visit is the one examined. The site
    // runs on localhost, so only the second cookie belongs to it.
    page->setCookie("ashgrove.example", "session", "secret");
    page->setCookie("localhost", "colour", "violet");
    page->load(theirs.address());
    ASSERT_TRUE(interface.player.waitUntil([&] {
        // This page belongs to no view, so it must be stepped by hand.
        page->step();
        return !theirs.visits().empty();
    }));
    EXPECT_EQ(theirs.visits()[0].cookies, "colour=violet");
}

TEST_F(WebViewTest, LetsNoPageNameLeadOutOfItsFolder) {
    // A plain name is opened as it is; one that climbs out with "..", written openly or
    // percent-encoded, leads to the general page instead.
    for (const auto& [name, opened] : {std::pair("event/1234.html", "/webinfo/event/1234.html"),
                                       {"event/../x", "/webinfo/all/"},
                                       {"event/%2e%2e/x", "/webinfo/all/"}}) {
        const auto view = Ashgrove::Scenes::Notice::View::Create(name);
        EXPECT_EQ(visit(ours).path, opened) << name;
        // The view must go before the next one opens, or its requests could be taken for those of
        // its successor.
        view->node().destroy();
    }
}

}  // namespace
