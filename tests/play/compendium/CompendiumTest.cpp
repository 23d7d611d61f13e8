/*
 * Summons registered devils for tickets, from the compendium's list through the confirmation to
 * the server's box. Tickets and devils are counted on the server, while its replies are refused,
 * lost or written by hand to try the failures. Sorting and filtering are tried on a Model alone,
 * whose two entries are made up for the purpose.
 */
#include "game/features/devil/compendium.h"
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/master/master.h"
#include "game/scenes/Pictures/Argument.h"
#include "game/scenes/Pictures/Model.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;

// The imp is registered as basic and as strong, the hare as basic alone.
class Compendium : public PartyJourney {
protected:
    static constexpr int imp = 101, hare = 102;

    int& tickets() { return own->items[Server::Define::Item::PICTURES_TICKET]; }
    // The pause lets the dialog go before another one with the same button text is looked for;
    // some steps close two in a row.
    void close() {
        player().tap(text("common_close"));
        player().wait(0.3f);
    }
    // Ends on the confirmation with the strong imp chosen and nothing paid yet, so a test can
    // carry on from there.
    void tour() {
        begin("Pictures");
        photograph("compendium");
        player().tap(iconOf(imp));
        player().tap(text("devil_arche_str"));
        photograph("compendium_entry");
        tap("btn_exec", "Pictures.Browse.Confirm");
        photograph("compendium_confirm");
    }
};

TEST_F(Compendium, SummonsWhatIsRegisteredWhileTheTicketsLast) {
    // Exactly the price of the strong imp: the summon leaves 0, and the next attempt fails for
    // want of tickets.
    tickets() = 15;
    const size_t devils = own->devils.size();
    tour();
    server.expect({.url = "PicturesBrowseExec.do",
                   .refusal = GameServer::Refusal{Server::Define::ResCode::PICTURES_NOT_REGISTERED}});
    player().tap("btnExec");
    close();
    read("pictures_connect_failure");
    close();
    // The refusal took no tickets and left the confirmation open, so the same button works again.
    player().tap("btnExec");
    close();
    reach("Pictures");
    ASSERT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(own->devils[devils]->id, imp);
    EXPECT_EQ(own->devils[devils]->arc, 1);
    EXPECT_EQ(tickets(), 0);

    player().tap("btn_exec");
    read("pictures_less_resource");
    // The strong form is still chosen from the tour, and the hare is registered only as basic.
    player().tap(iconOf(hare));
    player().tap("btn_exec");
    read("pictures_not_have");
    hold(iconOf(imp), "Devil");
    back("Pictures");
    EXPECT_EQ(player().find("txt_devil_num")->get<engine::Text>()->text(),
              GetText("pictures_no", Common::Context::FindDevil(imp)->pictures_no));
}

TEST_F(Compendium, IsReachedFromHomeAndChargesOnceWhenTheReplyIsLost) {
    const int before = tickets();
    begin("Home");
    tap("btnFacility", "Facility");
    tap("house_library", "Pictures");
    player().tap(iconOf(imp));
    player().tap(text("devil_arche_str"));
    tap("btnReview", "DevilReview");
    back("Pictures");
    tap("btn_exec", "Pictures.Browse.Confirm");
    // The server carries out the summon but its answer never arrives. The repeated request must be
    // recognised, or the tickets would be taken twice.
    server.expect({.url = "PicturesBrowseExec.do", .delay = 0.5, .drop = true});
    player().tap("btnExec");
    // Pressed while the request is under way, back must not leave the confirmation.
    player().back();
    const auto& kind = *Common::Context::FindDevil(imp);
    close();  // and it is asked for again
    player().find(GetText("pictures_connect_ok", kind.name));
    close();
    reach("Pictures");
    EXPECT_EQ(tickets(), before - Game::Devil::GetCost(kind, 1));
    EXPECT_EQ(Game::PlayerInfo::Model::Ticket(), tickets());
    tap("btn_back", "Facility");
}

TEST_F(Compendium, ListsEveryEntryAsUnknownWhenTheServerNamesNone) {
    // The reply has no list of entries at all, which has to pass for an empty one; even the imp
    // then reads as not registered.
    server.expect({.url = "Pictures.do",
                   .text = R"({"res_code": 0, "limit_devil_num": 100, "have_devil_num": 4, "cost_resource": 0})"});
    begin("Pictures");
    player().tap(iconOf(imp));
    player().tap("btn_exec");
    read("pictures_not_have");
}

TEST_F(Compendium, HoldsOnATallChinesePhone) {
    language = "zh";
    size = {720, 1560};
    tour();
}

TEST_F(Compendium, ASummonThatFillsTheBoxIsTheLastBeforeItGrows) {
    // Leaves room for exactly one more devil, so the first summon succeeds and the second attempt
    // meets the offer to enlarge the box.
    own->devilRoom = int(own->devils.size()) + 1;
    begin("Pictures");
    player().tap(iconOf(hare));
    tap("btn_exec", "Pictures.Browse.Confirm");
    player().tap("btnExec");
    close();
    reach("Pictures");
    player().tap("btn_exec");
    player().tap(text("devil_card_capacity_up_no"));
    EXPECT_EQ(phone->scene(), "Pictures");
    EXPECT_EQ(server.count("PicturesBrowseExec.do"), 1);

    *Game::devilBox().capacity_up->consume = {Server::Define::Game::SHOP_PRICE_TYPE_GOLD, own->macca + 1};
    // The price is now one more than the player owns, so a yes leads to the offer to visit the
    // shop.
    player().tap("btn_exec");
    player().tap(text("devil_card_capacity_up_yes"));
    tap(text("devil_card_capacity_up_fail_gold_yes"), "Shop");
}

TEST_F(Compendium, SortsByBareValuesAndFiltersByWhatIsKnown) {
    begin("Pictures");
    tap("btnSort", "SortFilter");
    back("Pictures");

    using Entry = Http::Pictures::SCPictureDevil;
    using Model = Scenes::Pictures::Model;
    // Both are strong against something: the imp against fire, which isn't known; the hare against ice, which is.
    Model model(
        Http::Array<Entry>(std::vector{std::make_shared<Entry>(imp, 3, 0), std::make_shared<Entry>(hare, 1, 4)}));
    // Entries carry their forms as bits: the imp's 3 holds basic and strong, the hare's 1 basic
    // alone. That is why only the imp is left when viewing_type turns to 1.
    const auto listed = [&](Game::SortFilter::Choice choice) {
        model.choices.set(choice);
        std::vector<int> kinds;
        for (const auto& devil : model.SortAndFilter()) kinds.push_back(devil.id);
        return kinds;
    };
    // Two bits let through a devil that matches either. The imp has one of the two strengths, but
    // an unknown one may not give itself away through the filter.
    EXPECT_THAT(listed({.filterType = 1, .filterIndex = 1 << 2 | 1 << 4}), testing::ElementsAre(hare));
    EXPECT_THAT(listed({.filterType = 3, .filterIndex = 1}), testing::ElementsAre(hare, imp));
    // The two defences rank the pair in opposite orders, so a sort that read the wrong value would
    // show.
    EXPECT_THAT(listed({int(Model::Sort::MagDef), 3, 1, true}), testing::ElementsAre(imp, hare));
    EXPECT_THAT(listed({int(Model::Sort::PhyDef), 3, 1, true}), testing::ElementsAre(hare, imp));
    model.viewing_type = 1;
    EXPECT_THAT(listed({.filterType = 3, .filterIndex = 1}), testing::ElementsAre(imp));
    // The strong form brings its own skill in slot 3, and the shared master record behind it must
    // stay as it was.
    EXPECT_EQ(model.devilOf(imp)->skl[3]->id, 440);
    EXPECT_EQ(model.devilOf(imp)->BD()->skl[3]->id, 411);
}

TEST_F(Compendium, ExplainsItself) {
    constexpr int lesson = Server::Define::Tutorial::INGAME_PICTURES;
    own->pendingTutorials = {lesson};
    begin(Scenes::Pictures::Argument{std::make_shared<Http::Tutorial::SCInGameTutorial>(lesson, "igt/322/")});
    follow(lesson);
    tap("btn_exec", "Pictures.Browse.Confirm");
}

}  // namespace
}  // namespace tests
