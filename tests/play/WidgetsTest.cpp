/*
 * Opens the widget gallery on a small and on a tall phone, each in another language, and works its
 * dialogs, tabs and buttons. The fixture sets which scene follows Prepare, so a phone must be
 * started while it is alive.
 */
#include "game/scenes/Prepare/Scene.h"
#include "tests/play/Phone.h"

namespace {

struct WidgetsTest : testing::Test, tests::Servers {
    // Static, and so shared by every test in the process; the destructor puts Logo back.
    WidgetsTest() { Ashgrove::Scenes::Prepare::Scene::next = "Widgets"; }
    ~WidgetsTest() override { Ashgrove::Scenes::Prepare::Scene::next = "Logo"; }
};

TEST_F(WidgetsTest, AnswerInTheClient) {
    for (const bool isTall : {false, true}) {
        tests::Phone phone(server, isTall ? "zh" : "ja", isTall ? glm::ivec2(1080, 2340) : glm::ivec2(640, 1136));
        auto& player = *phone.player;
        player.patience = 60;  // servers are slow on a busy machine
        phone.reach("Widgets");
        player.wait(1);
        phone.keepPicture("widgets_scene");
        player.tap("Dialog Auto");
        player.tap("btn_m_yellow");
        EXPECT_TRUE(player.find("closed: 1"));
        player.tap("Tab 1");
        player.tap("btn_back");
        EXPECT_TRUE(player.find("back"));
        player.hold("press", 1);
        EXPECT_TRUE(player.find("long press"));
        player.tap("Update");
        player.tap("btn_m_yellow");
        // An empty scene name doesn't count as having arrived elsewhere.
        EXPECT_TRUE(player.waitUntil([&] { return phone.scene() != "Widgets" && !phone.scene().empty(); }));
        EXPECT_FALSE(player.sees("btn_m_yellow"));
        EXPECT_EQ(phone.openedPages.size(), 1u);
    }
}

}  // namespace
