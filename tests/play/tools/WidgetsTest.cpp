/*
 * Walks through the widget gallery in a real client, once on a tall phone for its looks and once
 * to see that the controls answer. The fixture makes the gallery the scene to start with, so a
 * phone has to be created after it, within the test. Both tests first turn the pages, which leaves
 * them on the dialogs.
 */
#include "app/lists.h"
#include "game/scenes/Prepare/Control.h"
#include "game/tools/tools.h"
#include "tests/play/Phone.h"

namespace {

struct WidgetsTest : testing::Test, tests::Servers {
    WidgetsTest() {
        Ashgrove::listExtras = Ashgrove::Tools::list;
        Ashgrove::Scenes::Prepare::Control::next = "Widgets";
    }
    // The start scene is static and would otherwise carry over into tests that run later in the
    // same process.
    ~WidgetsTest() override { Ashgrove::Scenes::Prepare::Control::next = "Logo"; }

    // Takes pictures of all pages, and ends on that of the dialogs.
    static void turnPages(tests::Phone& phone) {
        phone.player->patience = 60;  // servers are slow on a busy machine
        phone.reach("Widgets");
        for (const std::string page : {"buttons", "lists", "pictures", "particles", "dialogs", "Edges"}) {
            phone.player->tap(page);
            phone.player->wait(1);
            phone.keepPicture("widgets_" + page);
        }
        phone.player->touch({320, 300});
        phone.player->lift();
        phone.player->wait(0.3f);
    }
};

TEST_F(WidgetsTest, FitATallPhone) {
    tests::Phone phone(server, "zh", {1080, 2340});
    turnPages(phone);
    EXPECT_TRUE(phone.errors.empty());
}

TEST_F(WidgetsTest, AnswerInTheClient) {
    tests::Phone phone(server);
    turnPages(phone);
    auto& player = *phone.player;
    player.tap("Toast");
    EXPECT_TRUE(player.find("Toast 1"));
    player.tap("BlurScene");
    EXPECT_TRUE(player.find("blink"));
    player.press(engine::Key::Space);
    player.wait(0.3f);
    phone.keepPicture("widgets_stage");
    player.tap("btn");
    player.tap("Dialog Auto");
    player.tap("btn_m_yellow");
    EXPECT_TRUE(player.find("closed: 1"));

    player.tap("lists");
    // The row has to be scrolled into reach before it can be tapped.
    player.drag("rows", {0, 200});
    player.tap("No. 7");
    EXPECT_TRUE(player.find("click: No. 7"));
    player.flick("page 1 / 3", {-200, 0});
    EXPECT_TRUE(player.find("page 2 / 3"));

    player.tap("buttons");
    player.tap("Tab 1");
    player.tap("btn_back");
    EXPECT_TRUE(player.find("back"));
    player.hold("press", 1);
    EXPECT_TRUE(player.find("long press"));
    player.tap("CountUp");
    EXPECT_TRUE(player.find("12345"));

    player.tap("dialogs");
    player.tap("Update");
    player.tap("btn_m_yellow");
    // The scene's name may be empty during the change, so being away from the gallery is not
    // enough: a new scene must have arrived. One opened page shows that the dialog's button also
    // led out of the client.
    EXPECT_TRUE(player.waitUntil([&] { return phone.scene() != "Widgets" && !phone.scene().empty(); }));
    EXPECT_FALSE(player.sees("btn_m_yellow"));
    EXPECT_EQ(phone.openedPages.size(), 1u);
}

}  // namespace
