/*
 * Plays the summoning of devils from the lobby through the confirmation and the animation to the
 * result, along with free draws, exchanging and selling pieces, and the first draw given as a
 * gift. Each test sets up the server's player `own`, pays through the screen and compares the
 * server's balances with the client's purse or box. `pay` and `closeResult` frame most draws, and
 * `drawn` builds devils for results that are shown without asking the server. The price rule is
 * checked apart from the screens.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/gacha/draws.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "game/scenes/GachaLineup/Control.h"
#include "game/scenes/GachaScene/Model.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/offers.h"
#include "server/prizes.h"
#include "tests/play/Journey.h"
#include "tests/play/backdrop.h"
#include "tests/play/lessons.h"

namespace tests {
namespace {

namespace Purse = Ashgrove::Game::PlayerInfo::Model;
namespace Shown = Ashgrove::Scenes::GachaScene;

class GachaTest : public Journey {
protected:
    // The first tap opens the confirmation and the second one pays, so a test that wants to stop
    // in between taps the button itself.
    void pay(const char* button) {
        player().tap(button);
        player().tap(text("gacha_confirm_ok"));
    }
    void closeResult() {
        reach("GachaScene.GachaResult");
        player().tap("btn");
        reach("Gacha");
    }
    std::shared_ptr<Shown::SCGachaExecDevil> drawn(int kind, bool isNew, int skill = -1) {
        const auto devil = std::make_shared<Shown::SCGachaExecDevil>();
        // Assigns the base part alone: the made devil fills the common fields, and those that
        // belong to a drawn devil are set below.
        static_cast<Ashgrove::Game::SCDevil&>(*devil) = *GameServer::makeDevil(kind);
        devil->is_new = isNew;
        devil->greeting = worded("ずっと待ってたんだよ。", "我一直在等你呢。");
        devil->premium_skill_idx = skill;
        return devil;
    }
};

TEST(DrawsTest, AMultipleDrawIsAsManyAsCanBePaidFromTwoToTen) {
    const struct {
        int price, own;
        bool multi, canBePaid;
        int num, cost;
    } cases[] = {{3, 99, true, true, 10, 30}, {3, 29, true, true, 9, 27}, {3, 5, true, false, 10, 30},
                 {3, 5, false, true, 1, 3},   {3, 2, false, false, 1, 3}, {0, 0, true, true, 10, 0}};
    for (const auto& each : cases) {
        Ashgrove::Http::Gacha::SCGacha gacha;
        gacha.material.num = each.price;
        const auto draws = Ashgrove::Game::Gacha::drawsOf(gacha, each.own, each.multi);
        EXPECT_EQ(std::tuple(draws.canBePaid, draws.num, draws.cost), std::tuple(each.canBePaid, each.num, each.cost));
    }
}

TEST_F(GachaTest, OneRareDevilFromHomeAndBack) {
    // The steps below count on what this luck draws: a devil shown as awakened, with a premium
    // skill to tap.
    game.luck = 0;
    begin("Home");
    player().waitUntil([&] { return player().sees("btnGacha"); });
    player().tap("btnGacha");
    reach("Gacha");
    player().find("txtBalloon");
    picture("gacha_lobby");
    const size_t before = own->devils.size();
    player().tap("btnViewExec");
    picture("gacha_confirm");
    // Leaves the confirmation without paying; the balance at the end allows for one draw.
    player().back();
    pay("btnViewExec");
    reach("GachaScene");
    for (const char* moment : {"1", "2", "3", "4"}) {
        player().wait(0.4f);
        picture(std::string("gacha_intro_") + moment);
    }
    EXPECT_LT(brightnessOf("fadeMeshes"), 0.9f);
    // Cuts the intro short, after which the devil is shown with its button to go on.
    player().back();
    player().find("btn_next_wall");
    picture("gacha_devil");
    // With a single devil there is nothing to skip to.
    EXPECT_FALSE(player().sees("btn_skip"));
    EXPECT_TRUE(player().sees(text("gacha_result_awaken")));
    player().tap("trs_premium_model_skill[0]");
    reach("DevilSkillSimple");
    player().back();
    player().tap("btn_next_wall");
    reach("GachaScene.GachaResult");
    player().tap("trs_devil");
    reach("DevilSimple");
    player().back();
    closeResult();
    // One draw costs 100 of the 5000 at the start, in the server's books and in the client's
    // purse.
    EXPECT_EQ(std::tuple(own->cp, Purse::CP(), own->devils.size()), std::tuple(4900, 4900, before + 1));
    EXPECT_EQ(GameServer::tally(*own, GameServer::Deed::summoned), 1);
    player().back();
    reach("Home");
}

TEST_F(GachaTest, TenDrawsOverflowIntoThePresentBoxWhichIsToldOnce) {
    language = "zh";
    size = {720, 1560};
    // Room for seven of the ten, so three have to go to the present box.
    own->devilRoom = int(own->devils.size()) + 7;
    own->state<GameServer::Greetings>().hasOffers = true;
    const size_t presents = own->presents.size();
    begin("Gacha");
    player().find("txtBalloon");
    picture("gacha_lobby");
    pay("btnViewExec10");
    reach("GachaScene");
    player().tap("btn_skip_wall");
    for (int i = 0; i < 10; ++i) {
        // The tap before the loop ended the intro. From the second devil on, its own entrance is
        // cut short in the same way.
        if (i > 0) player().tap("btn_skip_wall");
        player().find("btn_next_wall");
        if (i < 3) picture("gacha_ten_" + std::to_string(i));
        player().tap("btn_next_wall");
    }
    reach("Offer");
    picture("gacha_offer");
    player().back();
    // The button has no name to find it by, so it is reached from its neighbour: two levels up
    // from the cancel label, then the last child.
    player().find(text("common_cancel"))->parent()->parent()->children().back()->setName("yes");
    player().tap("yes");
    reach("GachaScene.GachaResult");
    picture("gacha_result");
    closeResult();
    // Closes the notice about the devils that went to the present box.
    player().tap(text("common_close"));
    EXPECT_EQ(std::tuple(own->cp, own->presents.size()), std::tuple(4000, presents + 3));

    player().tap("btnDetail");
    reach("GachaLineup");
    EXPECT_THAT(Ashgrove::Scenes::GachaLineup::GetGachaLineupURL(12),
                testing::EndsWith("/webview/GachaLineupView.do?id=12&lang=3"));
    EXPECT_TRUE(player().waitUntil([&] { return server.count("webview/GachaLineupView.do") > 0; }));
    player().waitUntil([&] { return player().sees("webview/page"); });
    picture("gacha_lineup");
    player().back();
    reach("Gacha");

    player().tap(text("main_menu_open"));
    player().tap("btnMenu");
    reach("Menu");
    player().back();
    reach("Gacha");
    // The lobby is entered again after the lineup and the menu, and the notice must not come back.
    EXPECT_FALSE(player().sees(text("common_close")));
}

TEST_F(GachaTest, ASkipVisitsOnlyNewDevilsAndWhatCannotBeShownIsLeftOut) {
    Shown::Argument draw;
    draw.gacha_category = 1;
    // Kinds 110 to 121, of which 113, 118 and 121 are new.
    for (int i = 0; i < 12; ++i) draw.devils.entries().push_back(drawn(110 + i, i == 3 || i == 8 || i == 11));
    // A null and a devil with no data, put in second place, where the show would meet them right
    // after the first devil.
    draw.devils.entries().insert(draw.devils.entries().begin() + 1,
                                 {nullptr, std::make_shared<Shown::SCGachaExecDevil>()});
    begin(draw);
    player().tap("btn_skip");  // cuts the intro short
    // 110 is shown for being first, though not new; after it each skip goes to the next new one.
    // The skip after 118 leads to the result, without a stop at 121, the twelfth.
    for (const int kind : {110, 113, 118}) {
        player().find("btn_next_wall");
        EXPECT_THAT(player().screen(), testing::HasSubstr(Ashgrove::Common::Context::FindDevil(kind)->name));
        picture("gacha_kind_" + std::to_string(kind));
        player().tap("btn_skip");
        // Waits for the button to go, since the next round would otherwise find the one of the
        // devil just skipped.
        player().waitUntil([&] { return !player().sees("btn_next_wall"); });
    }
    reach("GachaScene.GachaResult");
    picture("gacha_result_cards");

    // A skill index of 99 must not keep the devil from being shown and passed.
    draw.devils = {drawn(101, false, 99)};
    begin(draw);
    player().tap("btn_next_wall");
    reach("GachaScene.GachaResult");
    draw.devils = {};
    // The lobby is opened first, so that the empty draw on top of it has a scene to go back to.
    // With no devils it goes straight to the result.
    begin("Gacha");
    Ashgrove::Sys::Scene::Manager::Change(Ashgrove::Sys::Scene::Attribute::BackableNoAnim(draw));
    closeResult();
}

TEST_F(GachaTest, FreeDrawsNeedRoomAndShareOneSummoning) {
    // Exactly enough for the ten free draws, which leaves no room for an eleventh.
    own->devilRoom = int(own->devils.size()) + 10;
    begin("Gacha");
    player().tap(text("gacha_tab_generate"));
    picture("gacha_free");
    pay("btnViewExec10");
    reach("GachaScene.GachaResult");
    picture("gacha_result_free");
    closeResult();
    EXPECT_FALSE(own->items.contains(9300));
    player().tap("btnViewExec");
    player().find(text("gacha_fail_msg"));
    player().back();
    // Two buttons bear this name. Renaming the one just tried lets the next tap find the other.
    player().find("btnViewExec")->setName("lacking");
    player().tap("btnViewExec");  // for fame, of which there is enough
    player().find(text("devil_card_capacity_up_title"));
    // The lacking item and the full box were both noticed before a request was sent.
    EXPECT_EQ(server.count("GachaExec.do"), 1);
}

TEST_F(GachaTest, PiecesAreExchangedAndSold) {
    own->pendingTutorials = {109};
    const int macca = own->macca;
    const size_t devils = own->devils.size();
    begin("Gacha");
    followUntil(player(), [&] { return own->pendingTutorials.empty(); });
    player().find("txtBalloon");
    picture("gacha_exchange");
    pay("btnViewExec");
    player().tap(text("common_close"));
    player().tap("btnSell");
    picture("gacha_sell");
    player().tap(text("gacha_confirm_sell_button"));
    player().tap(text("common_close"));
    // The exchange adds one devil and the sale 7000 macca, and the client's purse agrees with the
    // server.
    EXPECT_EQ(std::tuple(own->devils.size(), own->macca, Purse::Macca()),
              std::tuple(devils + 1, macca + 7000, macca + 7000));
    player().tap("btnSell");
    player().find(text("gacha_exchange_not_own"));
}

TEST_F(GachaTest, NothingIsPaidWhenTheServerRefusesOrTheTabIsLocked) {
    own->locks = {Ashgrove::Server::Define::LockMenu::GACHA_DEVIL_PIECE};
    // Enough for one draw at 100, not for ten.
    own->cp = 150;
    begin("Gacha");
    player().tap("btnViewExec10");
    player().find(text("game_fail_cp_title"));
    player().back();
    server.expect({.url = "GachaExec.do",
                   .refusal = GameServer::Refusal{Ashgrove::Server::Define::ResCode::GACHA_FINISH, "Over."}});
    pay("btnViewExec");
    player().find("Over.");
    player().back();
    player().tap("tabs[2].locked");
    player().find(text("game_lock_msg"));
    EXPECT_EQ(std::pair(own->cp, Purse::CP()), std::pair(150, 150));
    // The same button works once the scripted refusal is spent, and now the 100 is taken: 150
    // becomes 50.
    pay("btnViewExec");
    reach("GachaScene");
    EXPECT_EQ(std::pair(own->cp, Purse::CP()), std::pair(50, 50));
}

TEST_F(GachaTest, TheFirstDrawIsAGiftAndIsTaughtOnce) {
    own->pendingTutorials = {102};
    own->cp = 0;
    const size_t devils = own->devils.size();
    // An order whose prize is in the draw's balances already.
    game.onDeed.push_back([](GameServer::Player& player, std::string_view deed, int, int) {
        if (deed == GameServer::Deed::summoned) give(player, GameServer::macca(500));
    });
    game.onReply.push_back([](GameServer::Player& player, Ashgrove::Http::Response& reply) {
        // Erasing the deed both tests for it and clears it, so one reply carries the order and
        // later ones do not repeat it.
        if (player.deeds.erase("summoned") == 0) return;
        reply.orders = {std::make_shared<Ashgrove::Http::Mission::SCOrder>()};
        reply.orders[0]->prizes = {std::make_shared<Ashgrove::Http::Prize::SCPrizeText>(GameServer::macca(500))};
    });
    begin("Gacha");
    picture("gacha_first");
    bool offeredTen = false;
    followUntil(player(), [&] {
        // Looked at again in every round, so a ten-draw button that appears only briefly is still
        // remembered. It counts just when it shares its parent with the single draw.
        offeredTen |= player().sees("btnViewExec10") &&  // on the first card
                      player().find("btnViewExec10")->parent() == player().find("btnViewExec")->parent();
        return phone->scene() == "GachaScene.GachaResult";
    });
    EXPECT_FALSE(offeredTen) << "only the first is a gift";
    player().find(worded("疾風の舞姫が仲間になりました", "疾風舞姬成為了夥伴"));
    picture("gacha_first_result");
    followUntil(player(), [&] { return player().sees(text("mission_order_achieved_prize_title")); });
    // The 500 is in the balance and in the order's prize too; adding both would put the client
    // ahead of the server.
    EXPECT_EQ(Purse::Macca(), own->macca);
    player().tap(text("common_close"));
    reach("Gacha");
    player().find("txtBalloon");
    EXPECT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(Ashgrove::Game::devilBox().DevilNum(), int(devils) + 1);
    EXPECT_TRUE(own->pendingTutorials.empty());
}

TEST_F(GachaTest, TheFirstSummoningWaitsForThePlayerWhenItsStoryCantBeHad) {
    own->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_GACHA};
    server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1, "Not now."}});
    begin("Gacha");
    closeDialog();
    // Leaving the tab and returning must not start the draw by itself, which the count of 0 below
    // confirms.
    player().tap(text("gacha_tab_generate"));
    player().tap(text("gacha_tab_summon"));
    player().find("btnViewExec");
    picture("gacha_gift");
    EXPECT_EQ(server.count("GachaExec.do"), 0);
    const size_t devils = own->devils.size();
    pay("btnViewExec");
    reach("GachaScene");
    // The gift outlives the refused story: a devil is added and the 5000 stays whole.
    EXPECT_EQ(std::pair(own->devils.size(), own->cp), std::pair(devils + 1, 5000));
}

}  // namespace
}  // namespace tests
