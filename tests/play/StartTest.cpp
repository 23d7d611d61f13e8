#include "framework/text/Manager.h"
#include "tests/play/Phone.h"

using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct StartTest : testing::Test, tests::Servers {
    // Past the pages that every start has.
    static void reachTitle(tests::Phone& phone) {
        phone.reach("Caution");
        phone.player->tap("btn");
        phone.reach("Title");
    }
};

TEST_F(StartTest, LeadsANewcomerIntoTheGame) {
    for (const auto& [language, size] : {std::pair("ja", glm::ivec2(640, 1136)), {"zh", {1080, 2340}}}) {
        tests::Phone phone(server, language, size);
        const auto see = [&](const char* what) {
            phone.player->wait(0.7f);
            phone.keepPicture(what);
        };
        phone.reach("Logo");
        see("start 1 logo");
        phone.reach("Caution");
        see("start 2 caution");
        phone.player->tap("btn");
        phone.reach("Download");
        see("start 3 download");
        phone.player->tap(ZORNFW::Text::Manager::GetText("common_ok"));
        see("start 4 devils");
        phone.reach("Title");
        see("start 5 title");
        phone.player->tap("btnPermitStart");
        phone.reach("Naming");
        see("start 6 naming");
        phone.player->tap("btn_female");
        phone.player->tap("field");
        phone.player->type("Ashe");
        see("start 7 name");
        phone.player->tap("btn_next");
        see("start 8 check");
        phone.player->tap(ZORNFW::Text::Manager::GetText("naming_ok"));
        phone.reach("Home");
        see("start 9 home");
        EXPECT_THAT(phone.player->screen(), HasSubstr("Ashe"));
        EXPECT_THAT(phone.errors, IsEmpty());
    }
}

}  // namespace
