/*
 * Checks how screens, pop-ups and dialogs follow one another when something comes between: a
 * refused load, a tap or back key during a running action, or a pop-up that opens while another
 * closes. The tests arrange the server's next reply first, then change the scene and look at which
 * scene is reached and which nodes are left in the world.
 */
#include "game/common/touch/LongPressEvent.h"
#include "game/scenes/Park/Argument.h"
#include "game/scenes/SummonerSimple/Argument.h"
#include "game/scenes/plain.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using ScreenTest = Journey;

TEST_F(ScreenTest, ThatCannotLoadNeverOpensAndLeadsToTheTitle) {
    begin("TransferEntry");
    // Has to be arranged before the scene changes, since opening the screen sends the message.
    server.expect({.url = "Setting.do", .refusal = GameServer::Refusal{1, "No."}});
    goTo(Ashgrove::Scenes::Setting::Argument());
    player().tap(text("common_close"));
    reach("Title");
    EXPECT_FALSE(engine::World::current().findByName("setting_ui"));
    player().wait(1);
    // The background is shared between screens, so it is looked for after a second, when the
    // change is over.
    EXPECT_FALSE(engine::World::current().findByName("menu_bg"));
}

TEST_F(ScreenTest, ThatHasNothingToOpenLeadsBackToWhereThePlayerComesFrom) {
    using Ashgrove::Sys::Scene::Attribute;
    using Park = Ashgrove::Scenes::Park::Argument;
    begin("Menu");
    // Both kinds of destination must end at Menu, whether or not the refused screen could have
    // been returned from.
    for (const auto& way : {Attribute::Backable(Park()), Attribute::NoReturn(Park())}) {
        server.expect({.url = "Park.do", .refusal = GameServer::Refusal{1, "No."}});
        Ashgrove::Sys::Scene::Manager::Change(way);
        closeDialog();
        reach("Menu");
        player().find(text("menu_title"));
    }
}

TEST_F(ScreenTest, TakesNeitherTapsNorTheBackKeyDuringAnAction) {
    begin("TransferEntry");
    const auto background = engine::World::current().findByName("menu_bg");
    goTo(Ashgrove::Scenes::Setting::Argument());
    reach("Setting");
    // The handle was taken on the screen before, so it holds just if that very node has lived
    // through the change.
    EXPECT_TRUE(background) << "it stays from one of its users to the next";

    // A changed setting gives the screen something to save when it is left.
    player().tap(text("setting_text_speed_slow"));
    // The delay keeps the save under way while the back key comes. Without it the screen might be
    // gone already, and the key would test nothing.
    server.expect({.url = "SettingSave.do", .delay = 0.3});
    player().tap("btn_back");
    player().back();
    EXPECT_EQ(phone->scene(), "Setting");
    reach("TransferEntry");
    EXPECT_EQ(server.count("SettingSave.do"), 1);
}

TEST_F(ScreenTest, PopUpThatClosesAsAnotherOpensOverItStillLeaves) {
    begin("Menu");
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::SummonerSimple::Argument{own->summoners[0]});
    reach("SummonerSimple");
    const auto skill = player().find("item_skill")->get<Ashgrove::Common::UI::LongPressEvent>();
    player().back();
    // Called directly, since the pop-up is already closing and a tap might no longer reach the
    // button.
    skill->onClick();
    reach("SummonerSkillSimple");
    player().wait(0.5f);
    // A single back key must lead to Menu, which shows that the first pop-up isn't still waiting
    // underneath.
    player().back();
    reach("Menu");
}

TEST_F(ScreenTest, GivesItsDialogTheBackKeyAndTakesItAlong) {
    begin("TransferEntry");
    player().tap("btnEntry");  // without a password
    player().find(text("common_close"));
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees(text("common_close")); }));
    EXPECT_EQ(phone->scene(), "TransferEntry");

    player().tap("btnEntry");
    player().find(text("common_close"));
    // Leaves with the dialog still open, which must not stay behind on the title.
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    EXPECT_FALSE(player().sees(text("common_close")));
}

}  // namespace
}  // namespace tests
