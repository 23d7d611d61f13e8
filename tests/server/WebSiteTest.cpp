#include "server/WebSite.h"

#include <gmock/gmock.h>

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

}  // namespace
