/*
 * Plays through the party list, the edit pages and the devil picker, then compares the screen with
 * the server's own record. A test that needs a special record changes it through own before it
 * calls begin. Screen names count from one and the record from zero, so party_3 is parties[2].
 * Some journeys also count the server's calls to see what was requested.
 */
#include <random>

#include "framework/ugui/Manager.h"
#include "game/features/party/EditView.h"
#include "game/scenes/Party/Argument.h"
#include "server/devils.h"
#include "tests/play/party/PartyJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;

class Parties : public PartyJourney {
protected:
    // From the first party btnPrevious wraps round to the third, whose third slot is free, so the
    // spare devil ends up in slotsOf(2)[2].
    void tour() {
        own->parties[1]->is_gd = true;
        begin("Party");
        photograph("party");
        tap("party_1", "Edit");
        photograph("party_edit");
        player().tap("btnPrevious");
        photograph("party_edit_empty");
        tap("slots[2]", "DevilSelect");
        photograph("party_devil_select");
        tap(iconOf(spareDevil()), "Edit");
    }
};

TEST_F(Parties, AnEditedPartyStaysOnScreenAndComesBackToTheList) {
    tour();
    EXPECT_EQ(slotsOf(2)[2], spareDevil());
    EXPECT_TRUE(player().sees(own->devils[12]->BD()->name));
    hold("slots[2]", "Devil");
    back("Edit");
    EXPECT_TRUE(player().sees(own->devils[12]->BD()->name));
    hold("txtSummonerHN", "SummonerSimple");
    back("Edit");
    back("Party");
    // One request for the whole trip: coming back to the list shows the edited party without
    // asking again.
    EXPECT_EQ(server.count("Party.do"), 1);
}

TEST_F(Parties, TheNextOneComesInBesideTheLast) {
    begin("Party");
    tap("party_1", "Edit");
    player().tap("btnNext");
    player().tap("btnNext");  // nothing comes of it while they move
    player().wait(0.5f);
    // Two taps but one page on, from 1 to 2 of 3. Had the second tap counted, this would read 3.
    EXPECT_TRUE(player().sees(GetText("edit_page", 2, 3)));
    player().tap("btnPrevious");
    player().wait(0.5f);
    EXPECT_TRUE(player().sees(GetText("edit_page", 1, 3)));
}

TEST_F(Parties, AnEditedPartyOutlivesTheServer) {
    // Has to come before the edit, because the second Game below learns of it only through this
    // file.
    game.keepIn(folder.path / "game.json");
    begin("Party");
    tap("party_3", "Edit");
    tap("slots[2]", "DevilSelect");
    tap(iconOf(spareDevil()), "Edit");

    GameServer::Game after("content");
    after.keepIn(folder.path / "game.json");
    EXPECT_EQ(after.players.at(own->account)->parties[2]->devils[2], spareDevil());
}

TEST_F(Parties, PassOverTheGapsInAReply) {
    begin("Menu");
    // Nulls stand among the devils, summoners, lineup and parties; party 2 names a devil the reply
    // does not hold, and party 3 such a summoner. The pages must open regardless.
    server.expect({.url = "Party.do", .text = R"({"res_code": 0, "devils": [null], "summoners": [null, {"id": 1,
        "lineup": [null]}], "parties": [null, {"idx": 2, "summoner": 1, "devils": [7]}, {"idx": 3, "summoner": 9}]})"});
    goTo(Ashgrove::Scenes::Party::Argument());
    tap("party_2", "Edit");
    player().tap("btnNext");
    player().wait(0.5f);
    back("Party");
    tap("btnSummoner", "SummonerList");
    tap("summoner_1", "Summoner");
}

TEST_F(Parties, HoldOnATallChinesePhone) {
    language = "zh";
    size = {540, 1170};
    tour();
}

TEST_F(Parties, ARefusedDevilLeavesThePickerOpen) {
    own->parties[0]->is_gd = true;
    // A copy, since auto drops the reference; with auto& the last check would compare the slots
    // with themselves.
    const auto before = slotsOf(0);
    begin("Party");
    tap("party_1", "Edit");
    tap("slots[0]", "DevilSelect");
    player().tap(iconOf(spareDevil()));
    player().tap(text("common_close"));
    player().wait(0.5f);
    back("Edit");
    EXPECT_EQ(slotsOf(0), before);
}

TEST_F(Parties, TheLeaderAndTheLentDevilCanBeChanged) {
    begin("Party");
    player().tap("party_3/btn/unleader");
    player().find("party_3/btn/leader");
    EXPECT_TRUE(own->parties[2]->is_leader);
    EXPECT_FALSE(player().sees("party_1/btn/leader"));
    tap("devilView", "HelperSelect");
    tap(iconOf(spareDevil()), "Party");
    EXPECT_EQ(own->helper, spareDevil());

    own->locks = {Server::Define::LockMenu::COOP_EDIT};
    begin("Party");
    player().tap("btnHelper");
    read("game_lock_msg");
}

TEST_F(Parties, TheListAloneHasAWayBackAndTheDefencePageACard) {
    begin(Scenes::Party::Argument{.isBack = true});
    EXPECT_FALSE(player().sees("btnDevil"));
    player().find("party_3");
    photograph("party_alone");
    // Hides the list, so that the picture and the tap meet the defence page alone.
    player().find("party_ui")->setActive(false);
    const Game::Party::Model model{.parties = own->parties, .devils = own->devils, .summoners = own->summoners};
    const auto page = ZORNFW::uGUI::Manager::Create<Game::Party::DetailView>("Prefabs/Pvp/Edit/edit_defense_ui");
    int taps = 0;
    // The page is filled twice on purpose. One tap must still count once and one card stand there,
    // so a refresh has to replace the old card and handler instead of adding to them.
    for (int again = 0; again < 2; ++again)
        page->Refresh(model.GetParty(3), {.onClickSummoner = [&](const auto&) { ++taps; }});
    photograph("party_defence");
    player().tap("summoner_2");
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(page->trsSummonerRoot->childCount(), 1);
}

TEST_F(Parties, StandTapsAndTheBackKeyAtAnyMoment) {
    begin("Party");
    // The fixed seed gives the same walk on each run, so a failure can be repeated.
    std::mt19937 random(7);
    for (int taps = 0; taps < 500; ++taps) {
        player().touch({random() % 640, 200 + random() % 810});  // not on the menu bar
        player().wait(random() % 12 == 0 ? 0.6f : 0);
        player().lift();
        player().wait(float(random() % 4) * 0.1f);
        if (random() % 6 == 0) player().back();
        if (phone->scene() == "Home") goTo(Destination::named("Party"));
    }
    // Proves that the walk got as far as saving a party and did not just tap beside things.
    EXPECT_GT(server.count("PartySet.do"), 0);
}

TEST_F(Parties, TheTutorialsDevilStaysInItsSlot) {
    own->pendingTutorials = {Server::Define::Tutorial::INGAME_PARTY_EDIT};
    begin("Party");
    EXPECT_FALSE(player().sees("textbox")) << "the party is complete";
    // Zero marks an empty slot; with a gap in the first party the pending lesson starts.
    slotsOf(0)[2] = 0;
    begin("Party");
    follow(Server::Define::Tutorial::INGAME_PARTY_EDIT);
    EXPECT_EQ(GameServer::ownDevil(*own, slotsOf(0)[2])->rarity, 6);
    EXPECT_TRUE(player().sees(GameServer::ownDevil(*own, slotsOf(0)[2])->BD()->name));
    player().wait(1);
    back("Party");
    tap("party_2", "Edit");
}

TEST_F(Parties, ExplainTheBoxTheLeaderAndTheLentDevilOneVisitAfterTheOther) {
    using namespace Server::Define::Tutorial;
    own->pendingTutorials = {INGAME_DEVIL_DETAIL, INGAME_LEADER_EDIT, INGAME_COOP_EDIT};
    GameServer::ownDevil(*own, slotsOf(1)[0])->lv += 100;  // or nobody would make that party lead
    // The list is opened afresh for each lesson, as one visit explains one of them.
    for (const int lesson : {INGAME_DEVIL_DETAIL, INGAME_LEADER_EDIT, INGAME_COOP_EDIT}) {
        begin("Party");
        follow(lesson);
    }
    EXPECT_TRUE(own->parties[1]->is_leader);
}

}  // namespace
}  // namespace tests
