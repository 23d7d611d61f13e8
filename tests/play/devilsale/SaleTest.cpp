/*
 * Sells devils through the sale scene and its confirmation, and checks that the price shown, the
 * server's books and the game's own purse and box agree. A test gives the player devils, selects
 * their icons, goes on with confirm and answers there. The later tests cover refusals, a lock set
 * in between, a filter, direct requests and the lesson. Devils and pending lessons are set up
 * before the scene that shows them begins.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/devilsale/rules.h"
#include "game/features/tutorial/Course.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/devilsale/messages.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"
#include "game/scenes/plain.h"
#include "server/deeds.h"
#include "server/prizes.h"
#include "server/tutorials.h"
#include "tests/play/growth/GrowthJourney.h"
#include "tests/play/lessons.h"

namespace tests {
namespace {

using namespace Ashgrove;
namespace Purse = Game::PlayerInfo::Model;

class Selling : public GrowthJourney {
protected:
    // Counts on the server's side. Purse::Ticket is what the game believes, and the sale test
    // compares the two.
    int tickets() const { return GameServer::owned(*own, GameServer::item(Server::Define::Item::PICTURES_TICKET, 0)); }
    // Needs a selection that may be sold, since okBtn does not lead on without one.
    void confirm() {
        player().tap("okBtn");
        reach("DevilSale.Confirm");
    }
};

TEST_F(Selling, PaysWhatItHasShownAndOnlyOnce) {
    const auto plain = give(101), rare = give(119);
    rare->rarity = 4;
    const auto [gold, ticket] = Game::DevilSale::priceOf({plain, rare});
    // Noted before the sale, because own is changed by it.
    const int macca = own->macca, ticketsBefore = tickets();
    begin("DevilSale");
    // Nothing is selected yet, so the scene must stay where it is for the icons to be tapped next.
    player().tap("okBtn");
    player().tap(iconOf(plain));
    player().tap(iconOf(rare));
    player().find("+" + std::to_string(gold));
    picture("devil_sale");
    confirm();
    picture("devil_sale_confirm");
    // Saying no returns to the list with the selection kept, which the sum of tickets shows.
    player().tap("btnNo");
    reach("DevilSale");
    player().find("+" + std::to_string(ticket));
    confirm();
    // The first yes raises a warning, and cancelling it sends nothing. The second one is
    // confirmed, so the server has counted a single request by the end.
    player().tap("btnYes");
    picture("devil_sale_warning");
    player().tap(text("common_cancel"));
    player().tap("btnYes");
    player().tap(text("common_ok"));
    player().find(text("devil_sale_result_msg"));
    picture("devil_sale_proceeds");
    closeDialog();

    EXPECT_EQ(server.count("DevilSaleExec.do"), 1);
    EXPECT_EQ(own->macca, macca + gold);
    EXPECT_EQ(tickets(), ticketsBefore + ticket);
    // The game must have taken over the new balances and the smaller box without being started
    // again.
    EXPECT_EQ(Purse::Macca(), own->macca);
    EXPECT_EQ(Purse::Ticket(), tickets());
    EXPECT_EQ(Game::devilBox().DevilNum(), int(own->devils.size()));
    EXPECT_EQ(GameServer::tally(*own, GameServer::Deed::devilSold), 2);
    EXPECT_FALSE(player().sees(iconOf(plain)));

    // Leaves the list for a devil's page and its reviews and comes back. The half second gives the
    // message about the proceeds time to show up again, which it must not do.
    player().hold(iconOf(own->devils[0]), 1);
    reach("Fusion.Devil");
    player().tap("btnReview");
    reach("DevilReview");
    player().back();
    reach("Fusion.Devil");
    player().back();
    reach("DevilSale");
    player().wait(0.5f);
    EXPECT_FALSE(player().sees(text("devil_sale_result_msg")));
    EXPECT_EQ(Purse::Macca(), own->macca);
}

TEST_F(Selling, IsReachedFromHomeAndNotLeftWhileTheServerIsSlow) {
    const auto devil = give(101);
    begin("Home");
    // Pairs of the node to tap and the scene it leads to, in the order of the way from Home.
    for (const auto& [way, scene] :
         {std::pair("btnFacility", "Facility"), {"house_altar", "Buildup"}, {"way_5", "DevilSale"}}) {
        player().tap(way);
        reach(scene);
    }
    player().tap(iconOf(devil));
    confirm();
    // Back is pressed during this second of waiting. It must not leave the scene, so that the
    // result still appears and the purse is brought up to date.
    server.expect({.url = "DevilSaleExec.do", .delay = 1});
    player().tap("btnYes");
    player().back();
    player().find(text("devil_sale_result_msg"));
    closeDialog();
    EXPECT_FALSE(player().sees(iconOf(devil)));
    EXPECT_EQ(Purse::Macca(), own->macca);
}

TEST_F(Selling, LetsADevilGoThatWasLockedMeanwhile) {
    language = "zh";
    size = {720, 1560};
    const auto devil = give(101);
    begin("DevilSale");
    // A member of the defence party is turned away when tapped, before it can be selected.
    expectRefusal(iconOf(GameServer::membersOf(*own, own->defence).back()), "devil_sale_ng_defence");
    player().tap(iconOf(devil));
    picture("devil_sale");
    player().hold(iconOf(devil), 1);
    reach("Fusion.Devil");
    player().tap("btnLock");
    // Waits until the game's own copy knows of the lock, since the list judges by that when the
    // player comes back.
    player().waitUntil([&] { return Game::devilBox().FindOwnDevil(devil->uniq)->is_lck; });
    player().wait(0.5f);
    player().back();
    reach("DevilSale");
    expectRefusal("okBtn", "devil_sale_ng_lock");
    // The first tap takes the locked devil out of the selection. The second tries to put it back
    // and fails, so the count stays at 0.
    player().tap(iconOf(devil));
    player().tap(iconOf(devil));
    player().find(GetText("devil_sale_count", 0));
}

TEST_F(Selling, KeepsTheSelectionUnderAFilterAndAfterARefusal) {
    const auto devil = give(101), other = give(102);
    begin("DevilSale");
    player().tap(iconOf(devil));
    player().tap("btnSort");
    reach("SortFilter");
    // Filters for the race of the other devil while the first one is selected.
    player().tap(Common::Context::FindDevilRaceName(other->BD()->race));
    player().tap("btnOk");
    reach("DevilSale");
    server.expect({.url = "DevilSaleExec.do",
                   .refusal = GameServer::Refusal{Server::Define::ResCode::CARD_CANNOT_SELL, "Not now."}});
    confirm();
    player().tap("btnYes");
    closeDialog();
    reach("DevilSale");
    // The refused sale has cost nothing and the selection still counts 1.
    player().find(GetText("devil_sale_count", 1));
    EXPECT_EQ(Purse::Macca(), own->macca);
    // A selected devil stays in the list although the filter does not match it. Once this tap lets
    // it go, the filter hides it.
    player().tap(iconOf(devil));
    EXPECT_FALSE(player().sees(iconOf(devil)));
    EXPECT_TRUE(player().sees(iconOf(other)));
}

TEST_F(Selling, IsJudgedByTheServerToo) {
    using namespace Http::DevilSale;
    const auto devil = give(101), locked = give(101);
    locked->is_lck = true;
    const size_t devils = own->devils.size();
    begin("Menu");
    // No devils at all, one that is locked, the helper, the same one twice and an id nobody has.
    // In three of these lists a devil that may be sold comes first, and the unchanged number of
    // devils shows that a refused list is not sold in part.
    for (const Http::Array<int64_t>& uniqs : std::vector<Http::Array<int64_t>>{
             {}, {devil->uniq, locked->uniq}, {own->helper}, {devil->uniq, devil->uniq}, {devil->uniq, 987654}})
        EXPECT_NE(codeOf(DevilSaleExecRequest::Create(uniqs)), 0);
    EXPECT_EQ(own->devils.size(), devils);

    server.expect(
        {.url = "DevilSale.do", .refusal = GameServer::Refusal{Server::Define::ResCode::CARD_CANNOT_SELL, "Not now."}});
    goTo(Ashgrove::Scenes::DevilSale::Argument());
    closeDialog();
    // The test began in Menu, so DevilSale has to be seen first for the return to Menu to mean
    // anything.
    player().waitUntil([&] { return phone->scene() == "DevilSale"; });
    reach("Menu");
}

TEST_F(Selling, IsExplainedOnce) {
    const auto devil = give(101);
    own->pendingTutorials = {317};
    begin("Buildup");
    player().tap("way_5");
    reach("DevilSale");
    // Follows the lesson until the server has struck it off. The way through confirmation and back
    // afterwards must not report it a second time.
    followUntil(player(), [&] { return own->pendingTutorials.empty(); });
    player().tap(iconOf(devil));
    confirm();
    player().tap("btnNo");
    reach("DevilSale");
    player().tap("btn_back");
    reach("Buildup");
    EXPECT_EQ(server.count("IngameTutorialEnd.do"), 1);
}

TEST_F(Selling, LeadsToYesWhileItsLessonLasts) {
    const auto devil = give(101);
    own->pendingTutorials = {317};
    begin("Menu");
    const auto course = Game::Tutorial::Course::ofVisit();
    // Starts the lesson by hand, as the confirmation is opened straight from Menu without the list
    // before it. Following the lesson is then enough to send the sale, with no tap on btnYes by
    // the test.
    course->begin(GameServer::igt(*own, {317}));
    Sys::Scene::Manager::Add(Scenes::DevilSale::Confirm::Argument{{devil}});
    reach("DevilSale.Confirm");
    followUntil(player(), [&] { return server.count("DevilSaleExec.do") == 1; });
    reach("Menu");
}

}  // namespace
}  // namespace tests
