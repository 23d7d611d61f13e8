/*
 * Checks what the server hands out over the web and what it keeps back. One test looks up pages in
 * a WebSite directly, without a network; the other fetches files from a running Server through
 * real exchanges. Both also ask for paths that lead out of the folder meant for them and expect
 * nothing.
 */
#include "server/WebSite.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/base/files.h"
#include "engine/device/HttpExchange.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

namespace {

TEST(WebSiteTest, HasEveryPageThatTheGameOpensAndNothingElse) {
    const GameServer::WebSite site("content", "");
    for (const std::string language : {"ja/", "zh_hant/"})
        for (const char* page : {"webinfo/all/", "webinfo/event/", "webinfo/operation/", "help/basic/", "help/info/",
                                 "help/other/", "rule/", "law/", "credit/", "support/", "store/", "official/"}) {
            const auto file = site.find(language + page);
            ASSERT_TRUE(file) << language << page;
            EXPECT_THAT(file->bytes, testing::HasSubstr("<article"));
            EXPECT_THAT(file->bytes, testing::Not(testing::HasSubstr("{p"))) << "a gap is left open";
        }
    for (const char* page : {"", "/", "../master/data1", "ja/../../theme", "/etc/hostname", "ja/nothing/"})
        EXPECT_FALSE(site.find(page)) << page;
}

TEST(BundleServerTest, HandsOutNothingElse) {
    const TemporaryFolder folder;
    const GameServer::Server server({.folder = folder.path, .bundles = folder.path / "bundles"});
    // Has to come before the first exchange, which needs to accept the server's own certificate.
    engine::HttpExchange::trust(server.certificate());
    engine::writeFile(folder.path / "bundles/list", "mine");
    engine::writeFile(folder.path / "secret", "not yours");
    const auto get = [&](const std::string& name) {
        engine::HttpExchange exchange({.url = server.root() + "/bundles/" + name});
        while (exchange.isBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return exchange.error().empty() ? exchange.body() : "";
    };
    // A failed exchange reads as empty too, so this shows first that the server works at all.
    EXPECT_EQ(get("list"), "mine");
    // With std::filesystem, joining an absolute path to a folder drops the folder, so such a name
    // could lead anywhere.
    EXPECT_EQ(get((folder.path / "secret").string()), "");
    // %2e is a dot in a URL: this is "../secret" in a form that a look at the raw text would miss.
    EXPECT_EQ(get("%2e%2e/secret"), "");
}

}  // namespace
