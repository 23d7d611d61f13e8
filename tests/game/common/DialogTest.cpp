/*
 * Opens question dialogs, works them through a simulated player and checks the answers they give.
 * The coroutine hear() runs on a screen component, waits for the choice and adds it to answers, so
 * that list shows how often and with what each dialog ended. Later tests create views directly to
 * measure their height or to take pictures of them.
 */
#include "game/common/ui/dialog/questions.h"

#include "engine/canvas/Text.h"
#include "game/common/ui/Indicator.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using testing::ElementsAre;

namespace {

struct Screen : engine::Component {};

struct DialogTest : testing::Test, tests::Interface {
    std::vector<int> answers;
    engine::Ref<Screen> screen = engine::Node::create("screen")->add<Screen>();

    // Hands back the running routine, so that a test can stop it while the question is open.
    engine::RunningRoutine open(Dialog::Content content) { return screen->run(hear(std::move(content))); }
    // The content is taken by value because the coroutine outlives the call; its frame keeps the
    // copy that a reference would lose.
    engine::Routine hear(Dialog::Content content) { answers.push_back(co_await Ashgrove::choice(content)); }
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
    // The answer is the button's place in the list: OkCancel() has the cancel button at 0 and OK
    // at 1.
    EXPECT_THAT(answers, ElementsAre(1, 0));
}

TEST_F(DialogTest, KeepsItsFirstAnswer) {
    int agreed = 0;
    auto buttons = Dialog::Button::OkCancel();
    buttons[1].onClick = [&] { ++agreed; };
    open({.buttons = buttons});
    // Found before the tap, so that its onClick can still be called once the dialog no longer
    // takes touches.
    const auto ok = player.find("OK")->above<engine::Button>();
    player.tap("OK");
    player.back();
    EXPECT_EQ(player.spots().size(), 1u) << "only its wall takes taps";
    ok->onClick();  // by a finger that was down already
    player.wait(1);
    // Tap, back key and late click make three tries to close it, but the first alone gives an
    // answer and runs onClick.
    EXPECT_THAT(answers, ElementsAre(1));
    EXPECT_EQ(agreed, 1);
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
    // Closing without a button answers -1, which no place in a list of buttons can be.
    EXPECT_THAT(answers, ElementsAre(-1, -1));
}

TEST_F(DialogTest, StaysWhenAButtonDoesNotCloseIt) {
    int presses = 0, taps = 0;
    open({.buttons = {{.text = "store", .onClick = [&] { ++presses; }, .isClose = false}}});
    player.tap("store");
    player.tap("store");
    // A touch beside the button, on the wall. Nothing is set for it yet, so it neither closes the
    // dialog nor counts; only the second one, after onClickWall is set, makes taps 1.
    player.touch({20, 20});
    player.lift();
    application.world().find<Dialog::View>()->onClickWall = [&] { ++taps; };
    player.touch({20, 20});
    player.lift();
    EXPECT_EQ(presses, 2);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(player.sees("store"));
}

TEST_F(DialogTest, AnswersHoweverItGoesAndGoesWithItsScreen) {
    open({.msg = "question"});
    // The view goes without any button or key, yet the waiting coroutine must still resume, with
    // -1, or its caller would hang.
    application.world().find<Dialog::View>()->node().destroy();
    player.wait(0.1f);
    EXPECT_THAT(answers, ElementsAre(-1));
    // The other way round: stopping the routine that waits takes the dialog off the screen.
    open({.msg = "question"}).stop();
    player.wait(0.1f);
    EXPECT_FALSE(player.sees("question"));
    player.back();  // reaches nothing that is gone
}

// Whatever the player waits for, and whichever came first
TEST_F(DialogTest, LiesOverTheBusySign) {
    open({.msg = "question", .buttons = {Dialog::Button::Close()}});
    // Begun after the dialog, so the order of opening cannot be what keeps the dialog's button
    // within reach.
    Indicator::Start(true);
    player.wait(2);
    player.tap("閉じる");
    player.wait(1);
    Indicator::Stop();
    EXPECT_THAT(answers, ElementsAre(0));
}

TEST_F(DialogTest, GrowsWithItsMessage) {
    const auto height = [&](const Dialog::Content& content) {
        const auto view = Dialog::View::Create(content, ZORNFW::uGUI::Layer::System);
        const float height = view->node().findBelow("imgBase")->rect()->size().y;
        // Each view is removed after measuring, so that none is left over for the next.
        view->node().destroy();
        return height;
    };
    const std::string tall = "a\nb\nc\nd\ne\nf";
    const float low = height({.title = "title", .msg = "short"});
    EXPECT_GT(height({.title = "title", .msg = tall}), low + 80);
    // Six lines without a title stay below the limit that the same text passes with one, so the
    // title takes up height too.
    EXPECT_LT(height({.msg = tall}), low + 80);
    // Size::None keeps the height of the short message however long the text is, and Size::S gives
    // 455 for it.
    EXPECT_EQ(height({.title = "title", .msg = tall, .size = Dialog::Size::None}), low);
    EXPECT_EQ(height({.title = "title", .msg = tall, .size = Dialog::Size::S}), 455);
}

TEST(DialogPictures, AreTaken) {
    tests::takePictures("dialog", [](auto&) {
        using ZORNFW::Text::Manager;
        Dialog::View::Create(
            {.title = Manager::GetText("common_store"),
             .msg = Manager::GetText("game_app_version_up_msg") + "\n" + Manager::GetText("common_connect_failed"),
             .buttons = Dialog::Button::OkCancel()},
            ZORNFW::uGUI::Layer::System);
    });
    tests::takePictures("dialog_error", [](auto&) {
        // The busy sign is on as well, so the picture shows how the two lie over each other.
        Indicator::Start(true);
        Dialog::View::Create(
            {.msg = ZORNFW::Text::Manager::GetText("common_connect_timeout"), .buttons = {Dialog::Button::Close()}},
            ZORNFW::uGUI::Layer::System);
    });
}

}  // namespace
