#include "game/common/ui/dialog/Control.h"

#include "engine/canvas/Text.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using testing::ElementsAre;

namespace {

struct DialogTest : testing::Test, tests::Interface {
    std::vector<int> closed;

    auto open(Dialog::Content content) {
        content.closed = [this](int index) { closed.push_back(index); };
        return Dialog::Control::Open(std::move(content));
    }
};

TEST_F(DialogTest, ReportsTheButtonThatClosedIt) {
    open({.title = "合体", .msg = "よろしいですか？", .buttons = Dialog::Button::OkCancel()});
    EXPECT_THAT(player.screen(), testing::HasSubstr("よろしいですか？"));
    player.tap("OK");
    player.wait(1);
    EXPECT_FALSE(player.sees("よろしいですか？"));
    open({.buttons = Dialog::Button::OkCancel()});
    player.tap("キャンセル");
    player.wait(1);
    EXPECT_THAT(closed, ElementsAre(1, 0));
}

TEST_F(DialogTest, KeepsItsFirstAnswer) {
    int agreed = 0, backs = 0;
    auto buttons = Dialog::Button::OkCancel();
    buttons[1].onClick = [&] { ++agreed; };
    const auto control = open({.buttons = buttons});
    control->onBack = [&] { ++backs; };
    const auto ok = player.find("OK")->above<engine::Button>();
    player.tap("OK");
    player.back();
    EXPECT_EQ(player.spots().size(), 1u) << "only its wall takes taps";
    ok->onClick();  // by a finger that was down already
    player.wait(1);
    EXPECT_THAT(closed, ElementsAre(1));
    EXPECT_EQ(agreed, 1);
    EXPECT_EQ(backs, 0);
}

TEST_F(DialogTest, TheBackKeyClosesTheTopmost) {
    open({.msg = "lower"});
    open({.msg = "upper"});
    player.wait(0.5f);
    player.back();
    player.wait(1);
    EXPECT_TRUE(player.sees("lower"));
    EXPECT_FALSE(player.sees("upper"));
    player.back();
    player.wait(1);
    EXPECT_FALSE(player.sees("lower"));
    EXPECT_THAT(closed, ElementsAre(-1, -1));
}

TEST_F(DialogTest, StaysWhenAButtonDoesNotCloseIt) {
    int presses = 0, taps = 0;
    const auto control = open({.buttons = {{.text = "store", .onClick = [&] { ++presses; }, .isClose = false}}});
    player.tap("store");
    player.tap("store");
    player.touch({20, 20});
    player.lift();
    control->onClickWall = [&] { ++taps; };
    player.touch({20, 20});
    player.lift();
    EXPECT_EQ(presses, 2);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(player.sees("store"));
}

TEST_F(DialogTest, GrowsWithItsMessage) {
    const auto height = [&](const Dialog::Content& content) {
        const auto view = Dialog::View::Create(content, ZORNFW::uGUI::Layer::System);
        const float height = view->node().findBelow("imgBase")->rect()->size().y;
        view->node().destroy();
        return height;
    };
    const std::string tall = "a\nb\nc\nd\ne\nf";
    const float low = height({.title = "title", .msg = "short"});
    EXPECT_GT(height({.title = "title", .msg = tall}), low + 80);
    EXPECT_LT(height({.msg = tall}), low + 80);
    EXPECT_EQ(height({.title = "title", .msg = tall, .size = Dialog::Size::None}), low);
    EXPECT_EQ(height({.title = "title", .msg = tall, .size = Dialog::Size::S}), 455);
}

TEST(DialogPictures, AreTaken) {
    tests::takePictures("dialog", [](auto&) {
        using ZORNFW::Text::Manager;
        Dialog::Control::Open(
            {.title = Manager::GetText("common_store"),
             .msg = Manager::GetText("game_app_version_up_msg") + "\n" + Manager::GetText("common_connect_failed"),
             .buttons = Dialog::Button::OkCancel()});
    });
    tests::takePictures("dialog_error", [](auto&) {
        Dialog::Control::Open(
            {.msg = ZORNFW::Text::Manager::GetText("common_connect_timeout"), .buttons = {Dialog::Button::Close()}});
    });
}

}  // namespace
