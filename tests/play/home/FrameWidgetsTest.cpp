/*
 * Checks small widgets that sit on top of other screens: event badges, the folding menu bar with
 * its balloons and equalizer, and the tabs that lead away from Home. The badge rule is tested as a
 * plain function, the rest on a running game through the player's taps. The menu bar is opened for
 * a node made here, so its lifetime can be tested by destroying that node.
 */
#include "framework/ugui/Manager.h"
#include "game/features/event/TickerView.h"
#include "game/features/event/balloons.h"
#include "game/features/infobar/InfoBarView.h"
#include "game/features/menu/Equalizer.h"
#include "game/features/menu/View.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using namespace Ashgrove;
using FrameWidgetsTest = Journey;

TEST(EventBadgeTest, GoesByTheKindOrByTheAreaOfABonus) {
    // A wanted value of -1 means that it is not asked for. Kind 14 matches by area alone (2 and
    // 2), while kind 13 in the right area still has to be asked for by kind. Kind 18 matches by
    // kind whatever its area, and an event without an area does not match a request that names
    // nothing.
    const struct {
        int kind, area, wantedKind, wantedArea;
        bool matches;
    } cases[] = {{14, 2, -1, 2, true}, {14, 2, -1, 3, false},   {13, 4, -1, 4, false},
                 {13, 4, 13, 4, true}, {14, -1, -1, -1, false}, {18, 5, 18, -1, true}};
    for (const auto& one : cases) {
        const Http::Event::SCBD event{.event_type = one.kind, .area_type = one.area};
        EXPECT_EQ(Game::Event::BadgeView::matches(event, {one.wantedKind}, one.wantedArea), one.matches) << one.kind;
    }
}

TEST_F(FrameWidgetsTest, TheFoldedMenuBarSpreadsOverAWallAndGoesWithItsUser) {
    namespace MainMenu = Game::MainMenu;
    begin("Menu");
    const auto user = Node::create("user")->add<engine::Animator>();
    const auto bar = MainMenu::View::Open(user, MainMenu::MenuType::OPEN_BUTTON, MainMenu::Scene::Party, {});
    std::vector<MainMenu::Scene> tapped;
    bar->onClick = [&](MainMenu::Scene tab) { tapped.push_back(tab); };
    // These only decorate the bar for the picture, one on each button; nothing below depends on
    // them.
    Game::Infobar::InfoBarView::Create("素材を選んでください。", player().find("menu_ui"));
    Game::EventBonusBalloon::DiscountView::Create(30, player().find("btn[0]"));
    Game::EventBonusBalloon::MultiplyView::Create(2, player().find("btn[1]"));
    Game::Event::BadgeView::Create(player().find("btn[2]"));
    Game::Event::TickerView::CreateWithEvent(player().find("btn[3]"), Game::Event::running());
    player().wait(2);
    picture("menu_bar_folded");
    EXPECT_FALSE(player().sees("btnShop"));

    player().tap("main_menu/folded/btnOpen");
    player().tap("btnShop");
    picture("menu_bar_spread");
    // One tap has to be reported exactly once, and opening the bar is not reported as a tab.
    EXPECT_THAT(tapped, testing::ElementsAre(MainMenu::Scene::Shop));
    player().tap("main_menu/btnWall");
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("btnShop"); }));

    const auto equalizer = bar->node().below<Game::Equalizer::View>().front();
    const auto height = [&](const std::vector<float>& spectrum) {
        equalizer->show(spectrum);
        return equalizer->node().findBelow("bars[0].gauge")->rect()->sizeDelta().y;
    };
    // With eleven values the first bar runs from 4 at silence to 48 at 4.0. Ten values leave it as
    // it was, so the 48 is still that of the call before, and an empty spectrum sets it to 0. The
    // order of these calls therefore matters.
    EXPECT_EQ(height(std::vector(11, 0.0f)), 4);
    EXPECT_EQ(height(std::vector(11, 4.0f)), 48);
    EXPECT_EQ(height(std::vector(10, 0.0f)), 48);
    EXPECT_EQ(height({}), 0);

    user->node().destroy();
    // The handle turns false once its view is gone, which takes a few frames after the user is
    // destroyed.
    EXPECT_TRUE(player().waitUntil([&] { return !bar; }));
}

TEST_F(FrameWidgetsTest, TheBackKeyLeadsHomeFromEveryTab) {
    begin("Home");
    for (const char* tab : {"btnFacility", "btnParty", "btnGacha", "btnMap"}) {
        player().tap(tab);
        // An empty scene name does not count as having arrived.
        ASSERT_TRUE(player().waitUntil([&] { return !phone->scene().empty() && phone->scene() != "Home"; })) << tab;
        player().wait(1);
        player().back();
        EXPECT_TRUE(player().waitUntil([&] { return phone->scene() == "Home"; })) << tab << " is " << phone->scene();
        player().wait(1);
    }
}

}  // namespace
}  // namespace tests
