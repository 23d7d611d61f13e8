/*
 * Taps the shared buttons, tabs and badges as a player would and checks which callbacks run. The
 * fixture is itself an interface with a player; note() makes callbacks that append a word to one
 * string, and take() hands that string over and empties it, so the order of calls is checked along
 * with their number. The last test takes pictures of the buttons in their sizes, colours and
 * states.
 */
#include "engine/device/Preferences.h"
#include "game/common/ui/Badge.h"
#include "game/common/ui/ButtonCommon.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/ButtonShift.h"
#include "game/common/ui/HeaderButton.h"
#include "game/common/ui/Tab.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common::UI;
using engine::Node;
using engine::Ref;
using testing::ElementsAre;

namespace {

Ref<Node> read(const std::string& xml) { return engine::Template::read("test", xml)->create(); }

struct ButtonsTest : testing::Test, tests::Interface {
    Ref<Node> sheet = read("<canvas><panel style='sheet'/></canvas>");
    std::string calls;
    auto note(const std::string& call) {
        return [this, call] { calls += call + " "; };
    }
    std::string take() { return std::exchange(calls, ""); }
};

TEST_F(ButtonsTest, GoBackAndOnUnlessLocked) {
    const auto back = ButtonBack::Create(sheet);
    back->onClick = note("back");
    ButtonNext::Create()->onClick = note("next");
    player.tap("btn_back");
    player.tap("btn_next");
    back->SetLock(true);
    player.wait(0.1f);
    // This touch lands on the locked back button and must not add a second "back".
    player.touch({56, 56});
    player.lift();
    EXPECT_EQ(take(), "back next ");
}

TEST_F(ButtonsTest, SayWhetherThePriceCanBePaid) {
    // The first callback runs while the price can be paid, the second while the button is grey.
    // Grey therefore doesn't mean that taps are ignored.
    const auto button = ButtonResource::Create("買う", "", Ashgrove::Server::Define::Game::SHOP_PRICE_TYPE_GOLD,
                                               note("buy"), note("poor"), sheet);
    button->SetTextValueWithIcon("1200");
    player.tap("1200");
    button->SetGrayScale(true);
    player.tap("買う");
    button->SetGrayScale(false);
    player.tap("買う");
    EXPECT_EQ(take(), "buy poor buy ");
    button->SetBought(true, true);
    // The later call counts: the button now shows the text for a finished exchange, and a tap runs
    // the second callback. SetBought(false, true) brings the first one back.
    button->SetBought(true, false);
    EXPECT_TRUE(player.sees("交換済み"));
    player.tap("交換済み");
    button->SetBought(false, true);
    player.tap("買う");
    EXPECT_EQ(take(), "poor buy ");
}

TEST_F(ButtonsTest, CountWhatWaits) {
    const auto badge = Badge::Create(99, sheet);
    EXPECT_TRUE(player.sees("99"));
    // The limit given at creation is still shown in full; one more turns into "99+".
    badge->Setup(100);
    EXPECT_TRUE(player.sees("99+"));
}

TEST_F(ButtonsTest, TurnThePagesOfTheNewestScreen) {
    const auto make = [&](const std::string& name, int y) {
        const Ref<Node> node =
            read("<canvas view='ButtonShift'><iconButton name='btnBack' called='" + name +
                 "_back' icon='back' pos='-90," + std::to_string(y) +
                 "'/><iconButton name='btnNext' icon='next' pos='90," + std::to_string(y) + "'/></canvas>");
        node->get<ButtonShift>()->onBack = note(name);
        return node;
    };
    const auto tap = [&](int y) {
        // The back button lies 90 left of the centre at (320, 568), which gives x = 230, and y is
        // the offset passed to make().
        player.touch({230, 568 + y});
        player.lift();
    };
    // The order of creation matters, because the screen made last is the one that hears the taps.
    const auto older = make("older", 0), newer = make("newer", 200);
    player.wait(0.3f);
    tap(0);
    tap(200);
    EXPECT_EQ(take(), "newer ");
    newer->get<ButtonShift>()->Enable();
    // Enabling a screen twice must not register it twice, or one tap would be noted two times.
    newer->get<ButtonShift>()->Enable();
    tap(200);
    EXPECT_EQ(take(), "newer ");
    newer->destroy();
    // The older screen gets its turn back once the newer one is gone and a frame has passed.
    player.wait(0.1f);
    tap(0);
    EXPECT_EQ(take(), "older ");
}

TEST_F(ButtonsTest, ChooseAPageByItsTab) {
    const auto tabs = Tab::Create(Tab::Num::Three, sheet);
    tabs->onChangeTab = [&](int index) { calls += std::to_string(index) + " "; };
    for (int i = 0; i < 3; ++i) tabs->SetText(i, "tab" + std::to_string(i));
    // Only the first call reports a change. The second chooses the tab that is already on, and -1
    // and 3 lie outside the three tabs.
    for (const int i : {0, 0, -1, 3}) tabs->SetOn(i);
    player.tap("tab1");
    player.tap("tab1");
    EXPECT_EQ(take(), "0 1 ");
    tabs->Disable(0);
    tabs->SetLock(2, note("locked"));
    // A second lock replaces the callback of the first instead of adding to it.
    tabs->SetLock(2, note("still locked"));
    player.tap("tab0");
    player.tap("tabs[2].locked");
    // The disabled tab says nothing, and the locked one runs its own callback without changing the
    // page.
    EXPECT_EQ(take(), "still locked ");
    tabs->ResetLock(2);
    player.tap("tab2");
    EXPECT_EQ(take(), "2 ");
    tabs->Enable(0);
    player.tap("tab0");
    EXPECT_EQ(take(), "0 ");
    EXPECT_FALSE(player.sees("7"));
    tabs->SetBadge(1);
    tabs->SetBadgeText(1, "7");
    EXPECT_TRUE(player.sees("7"));
}

TEST(ButtonPictures, AreTaken) {
    tests::takePictures("buttons", [](tests::Interface&) {
        // Any raw image asked for gets the same coin as its texture. The hook is static, so it is
        // cleared after the pictures are taken.
        ZORNFW::uGUI::TextManager::onCreateRawImage = [](const Ref<engine::RawImage>& image, const std::string&) {
            image->setTexture(engine::Resources::texture("ui/icons/coin"));
        };
        const auto text = [](const char* key) { return ZORNFW::Text::Manager::GetText(key); };
        const Ref<Node> page =
            read("<canvas><column anchor='top' pos='0,-60' size='600,1000' spacing='12' align='top'/></canvas>")
                ->child(0);
        const auto row = [&] {
            const Ref<Node> row = read("<row size='600,92' spacing='14' align='center'/>");
            row->setParent(page, false);
            return row;
        };
        for (int size = 0; size < 3; ++size) {
            const Ref<Node> line = row();
            // Leaves out some pairs: size 0 comes in colours 0, 1 and 2, size 1 in 0 and 2, and
            // size 2 only in 2.
            for (int color = size == 2 ? 2 : 0; color < 3; color += 1 + size)
                ButtonCommon::Create(ButtonCommon::Size(size), ButtonCommon::Color(color), text("common_restart"), {},
                                     line);
        }
        for (const auto size : {ButtonResource::Size::Large, ButtonResource::Size::Small}) {
            const Ref<Node> line = row();
            // Large buttons skip the grey state and are shown in states 0 and 2, small ones in all
            // three.
            for (int state = 0; state < 3; state += size == ButtonResource::Size::Large ? 2 : 1) {
                const auto button = ButtonResource::Create(
                    text("common_store"), "", ButtonResource::TextColor(1 + state), {}, {}, line, "", size);
                button->SetTextValueWithIcon("1,200");
                if (state == 1) button->SetGrayScale(true);
                if (state == 2) button->SetBought(true, size == ButtonResource::Size::Small);
            }
        }
        for (const auto num : {Tab::Num::Two, Tab::Num::Three, Tab::Num::Four, Tab::Num::Five}) {
            const auto tabs = Tab::Create(num, row());
            // Sets five texts even where there are fewer tabs, so SetText() has to put up with an
            // index past the end. The same goes for Disable(3) below.
            for (int i = 0; i < 5; ++i) tabs->SetText(i, text("magatama_part_right_arm"));
            tabs->SetOn(0);
            tabs->SetBadge(1);
            tabs->SetBadgeText(1, "3");
            if (num != Tab::Num::Two) tabs->SetLock(2, {});
            tabs->Disable(3);
        }
        ButtonBack::Create();
        ButtonNext::Create()->SetLock(true);
    });
    ZORNFW::uGUI::TextManager::onCreateRawImage = {};
}

}  // namespace
