/*
 * Checks two things that lie over a screen, the waiting sign and an explaining banner, and whether
 * touches get past them. The fixture puts a button underneath and counts its clicks, so a test can
 * tell a blocked tap from one that went through. The sign is shared by all callers, so each Start
 * needs its own Stop.
 */
#include "engine/canvas/Button.h"
#include "game/common/ui/Indicator.h"
#include "game/common/ui/InfoView.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;

namespace {

struct WaitingTest : testing::Test, tests::Interface {
    WaitingTest() {
        engine::Template::read("button", "<canvas><button name='btn' text='below'/></canvas>")
            ->create()
            ->below<engine::Button>()
            .front()
            ->onClick.add([this] { ++taps; });
    }
    int taps = 0;
};

TEST_F(WaitingTest, IsShownOnceForAllWhoWait) {
    const auto tap = [&] {
        player.touch({320, 568});
        player.lift();
    };
    Indicator::Start(true);
    // Two are waiting now, and one of them wants touches blocked. The first Stop must neither
    // remove the sign nor let taps through.
    Indicator::Start(false);
    player.wait(1);
    tap();
    Indicator::Stop();
    EXPECT_TRUE(player.sees("indicator"));
    tap();
    EXPECT_EQ(taps, 0);
    Indicator::Stop();
    player.wait(0.1f);
    EXPECT_FALSE(player.sees("indicator"));
    tap();
    EXPECT_EQ(taps, 1);

    // On its own, Start(false) shows the sign but leaves the screen usable.
    Indicator::Start(false);
    tap();
    EXPECT_TRUE(player.sees("indicator"));
    EXPECT_EQ(taps, 2);
    Indicator::Stop();
}

TEST(WaitingSign, GoesWithTheClientThatWaited) {
    // The first client goes away without a Stop. The second round proves that its wait wasn't
    // carried over.
    for (int client = 0; client < 2; ++client) {
        tests::Interface interface;
        EXPECT_FALSE(Indicator::IsEnable());
        Indicator::Start(true);
        EXPECT_TRUE(interface.player.sees("indicator"));
    }
}

TEST_F(WaitingTest, ABannerTellsWhatAScreenIsFor) {
    InfoView::Create("explanation", "test");
    EXPECT_FALSE(player.sees("explanation"));
    player.tap("btnOpen");
    player.wait(0.5f);
    EXPECT_TRUE(player.sees("explanation"));
    player.touch({320, 100});  // beside it
    player.lift();
    player.wait(0.5f);
    EXPECT_FALSE(player.sees("explanation"));
    player.tap("btnOpen");
    player.back();
    player.wait(0.5f);
    EXPECT_FALSE(player.sees("explanation"));
    player.tap("below");
    // The button counts only this last tap: the touch that closed the banner didn't reach it, and
    // the closed banner no longer covers it.
    EXPECT_EQ(taps, 1);
}

TEST(WaitingPictures, AreTaken) {
    tests::takePictures("waiting", [](tests::Interface& interface) {
        InfoView::Create(
            "合体に使う悪魔を選んでください。\n生まれる悪魔は、二体の種族で決まります。\n選擇要用來合體的惡魔。",
            "test");
        interface.player.tap("btnOpen");
        Indicator::Start(true);
        interface.player.wait(0.5f);
    });
}

}  // namespace
