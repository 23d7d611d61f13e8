/*
 * Follows the guided lessons of the growth screens to their end, and breaks them off by refusing a
 * story or an exchange. A test sets the numbers of the pending lessons, opens a scene and lets
 * followUntil carry the player on until a condition holds. Then it compares purse, stock, devils
 * and the tally of deeds. Lessons lend devils for practice, and much of the care goes into what
 * those cost, whether they count in the box, and what becomes of them once a lesson is broken off.
 */
#include "game/http/define/Facility.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/Buildup/Argument.h"
#include "server/deeds.h"
#include "server/growth.h"
#include "server/tutorials.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

class GrowthLessons : public GrowthJourney {
protected:
    // The number of reports is counted over the whole test, not from this call: a test whose first
    // lesson has already ended passes 2 for the second. It has to match exactly, and no lesson may
    // be left pending.
    void followToTheEnd(int reports = 1) {
        followUntil(player(),
                    [&] { return server.count("IngameTutorialEnd.do") == reports && own->pendingTutorials.empty(); });
    }
    // At the hub: opens the screen of a lesson whose story can't be had.
    void breakOff() {
        server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "だめです。"}});
        player().tap("way_0");
        player().find("だめです。");
        choose(text("common_close"), "Enhance");
    }
    // Expects that it takes the price that was shown.
    void payToEnhance(const std::string& base, const std::string& material) {
        player().tap(base);
        player().tap(material);
        choose("okBtn", "Enhance.Confirm");
        payAsShown();
        choose("btn_next", "Enhance");
    }
    // At the question.
    void payAsShown() {
        // The price is read before btnYes, while the question is still there.
        const std::string price = player().find("decMoney")->get<engine::Text>()->text();
        const int macca = own->macca;
        choose("btnYes", "Enhance.EnhanceResult");
        // Needed beside the next check. If nothing were taken, the difference would be 0, and a
        // price such as 90 would pass because it ends with that digit. With 1000 before and 910
        // after, the text has to end with 90; something else may stand in front of the number.
        EXPECT_GT(macca, own->macca);
        EXPECT_TRUE(price.ends_with(std::to_string(macca - own->macca))) << price;
    }
    int done(std::string_view deed) const { return GameServer::tally(*own, deed); }
};

TEST_F(GrowthLessons, TheWelcomeLeadsOnToAFreeEvolution) {
    using namespace Ashgrove::Server::Define::LockMenu;
    own->pendingTutorials = {301, 303};
    // An empty purse, so a lesson that asked for money couldn't be paid.
    own->macca = 0;
    own->locks = {FACILITY_BUILDUP_ENHANCE, FACILITY_BUILDUP_EVOLVE};
    begin("Buildup");
    player().wait(1);
    EXPECT_EQ(server.count("Drama.do"), 0) << "it sends the player to a locked door";
    own->locks.clear();
    begin("Buildup");
    followUntil(player(), [&] { return phone->scene() == "Evolve"; });
    picture("evolve_lesson");
    followToTheEnd(2);
    EXPECT_EQ(done(GameServer::Deed::evolved), 1);
}

TEST_F(GrowthLessons, EnhancingIsFree) {
    own->pendingTutorials = {302};
    own->macca = 0;
    begin("Enhance");
    followUntil(player(),
                [&] { return phone->scene() == "Enhance.Confirm" && player().sees("drama_tutorial_sysmsg"); });
    // The note may not cover what the player has to see or press at this question.
    for (const char* what : {"charaTxt", "eyes", "btnRoot[0]", "btnYes"})
        EXPECT_FALSE(isUnderNote(player(), what)) << what;
    followToTheEnd();
    EXPECT_EQ(done(GameServer::Deed::enhanced), 1);
}

TEST_F(GrowthLessons, AwakeningWaitsForAMaterialAndTakesNoneOfThePlayers) {
    own->pendingTutorials = {304, 313};
    own->items.clear();
    begin("Awaken");
    // Only 313 ends on this visit. 304 stays pending because there is no material, and nothing has
    // been awakened yet.
    followUntil(player(), [&] { return !own->pendingTutorials.contains(313); });
    EXPECT_EQ(done(GameServer::Deed::awakened), 0);
    own->items[28010] = 1;
    begin("Awaken");
    followToTheEnd(2);
    EXPECT_EQ(done(GameServer::Deed::awakened), 1);
    // The lesson needed the material to be there, but the player's own piece is still in stock
    // afterwards.
    EXPECT_EQ(own->items[28010], 1);
}

// Each was left in the middle, and the player has got two treasures since, which stand at the top of the list.
TEST_F(GrowthLessons, TakeNothingOfAnUntidyPlayers) {
    own->macca = 0;
    // The box is full before any devil is lent, and one party is away, so the lessons have to
    // manage with neither free room nor tidy parties.
    own->devilRoom = int(own->devils.size());
    own->parties[1]->is_gd = true;
    own->items[28010] = 1;
    for (const auto& [scene, lesson] :
         {std::pair("Enhance", 302), {"Evolve", 303}, {"Awaken", 304}, {"SkillPoint", 305}}) {
        own->pendingTutorials = {lesson};
        // The first begin starts the lesson and the second comes back to it. The treasures arrive
        // in between, so they stand above the devils for practice and would be hit by a guide that
        // merely took the top of the list.
        begin(scene);
        std::vector<GameServer::DevilPointer> treasures;
        for (int star = 4; star <= 5; ++star) {
            treasures.push_back(give(109));
            treasures.back()->rarity = star;
        }
        begin(scene);
        EXPECT_TRUE(isShown(player(), iconOf(GameServer::practiceDevils(*own, lesson)[0]))) << scene;
        followUntil(player(), [&] { return phone->scene().ends_with("Result"); });
        for (const auto& treasure : treasures) {
            const auto kept = GameServer::findDevil(*own, treasure->uniq);
            ASSERT_TRUE(kept) << scene;
            // Each lesson could leave its own trace: experience from enhancing, the mark of
            // awakening, or skill points. A treasure used up as an ingredient would already be
            // missing in the check before.
            EXPECT_EQ(std::tuple(kept->exp, kept->is_awk, kept->spt), std::tuple(0, false, 0)) << scene;
        }
    }
    EXPECT_EQ(own->items[28010], 1);
}

TEST_F(GrowthLessons, ARefusalEndsThemForThisVisit) {
    own->pendingTutorials = {302};
    begin("Buildup");
    player().tap("way_0");
    followUntil(player(), [&] { return phone->scene() == "Enhance.Confirm"; });
    server.expect({.url = "EnhanceExec.do", .refusal = GameServer::Refusal{11001, "だめです。"}});
    followUntil(player(), [&] { return player().sees("だめです。"); });
    choose(text("common_close"), "Enhance.Confirm");
    // From here the player moves by ordinary taps. That Enhance shows its pieces and btn_back
    // works means that no lesson holds the screen any longer.
    player().back();
    reach("Enhance");
    player().find("item_22100");
    choose("btn_back", "Buildup");
}

// The player goes elsewhere and comes back to the first screen of their way, which asks the server anew.
TEST_F(GrowthLessons, ThatCouldntBeToldStayAwayForTheVisit) {
    own->pendingTutorials = {302};
    server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "だめです。"}});
    begin("Enhance");
    player().find("だめです。");
    closeDialog();
    goTo(Destination::named("ItemList"));
    reach("ItemList");
    // The test never takes 302 off the pending list, so staying away has to hold although Enhance
    // is entered a second time.
    choose("btn_back", "Enhance");
    player().find("item_22100");
}

// Both are still lent, until one has grown.
TEST_F(GrowthLessons, ThatWereBrokenOffLeaveTruePrices) {
    own->pendingTutorials = {302};
    begin("Buildup");
    breakOff();
    const auto lent = GameServer::practiceDevils(*own, 302);
    // The piece comes first, while both devils are lent. The second round uses the other lent
    // devil on a base that has grown by then, and its price must be just as true.
    for (const std::string& material : {std::string("item_22100"), iconOf(lent[1])})
        payToEnhance(iconOf(lent[0]), material);
}

// Room for one is left, and it is still there after the lesson.
TEST_F(GrowthLessons, ThatWereBrokenOffLeaveTheBoxItsRoom) {
    own->pendingTutorials = {302};
    own->devilRoom = int(own->devils.size()) + 1;
    walkToHub();
    breakOff();
    player().find(iconOf(GameServer::practiceDevils(*own, 302)[0]));
    // The lent devil is in the list but not in the count: with room for 10 the label has to read 9
    // of 10.
    player().find(Ashgrove::GetText("game_num_slash_max", own->devilRoom - 1, own->devilRoom));
    player().wait(0.5f);  // the list has just come
    walkHome();
    choose("btnGacha", "Gacha");
    player().tap(text("gacha_tab_generate"));
    player().tap("btnViewExec");
    player().tap(text("gacha_confirm_ok"));
    reach("GachaScene.GachaResult");
    // The last place could be filled, so nothing lent was holding it.
    EXPECT_EQ(int(own->devils.size()), own->devilRoom);
}

// It counts in the box at once, its stones can be reached, and work on it costs, also after a look at other stones.
TEST_F(GrowthLessons, GiveThePlayerALentDevilThatTheyLock) {
    own->pendingTutorials = {302};
    begin("Buildup");
    breakOff();
    const auto lent = GameServer::practiceDevils(*own, 302);
    // A devil of the player's own comes first. Its stones can be reached, and that visit must not
    // open the way to those of a lent one.
    holdFor(iconOf(own->devils.entries().back()), "Fusion.Devil");
    player().tap(text("devil_tab_magatama"));
    choose("btnEquip", "Magatama.Equip");
    choose("btn_back", "Fusion.Devil");
    choose("btn_back", "Enhance");
    holdFor(iconOf(lent[0]), "Fusion.Devil");
    player().tap(text("devil_tab_magatama"));
    player().wait(1);
    // While the devil is lent there is no btnEquip. The tap on btnLock makes it the player's, and
    // the button appears on the same screen.
    EXPECT_FALSE(player().sees("btnEquip"));
    player().tap("btnLock");
    player().find("btnEquip");
    choose("btn_back", "Enhance");
    player().find(Ashgrove::GetText("game_num_slash_max", int(own->devils.size()), own->devilRoom));
    payToEnhance(iconOf(lent[0]), iconOf(lent[1]));
}

TEST_F(GrowthLessons, ShowThePriceOfADevilThatIsLockedBehindTheQuestion) {
    own->pendingTutorials = {302};
    begin("Buildup");
    breakOff();
    // The first of the two becomes the base, the second the material.
    for (const int64_t lent : GameServer::practiceDevils(*own, 302)) player().tap(iconOf(lent));
    choose("okBtn", "Enhance.Confirm");
    holdFor("btnRoot[0]", "Fusion.Devil");
    // Locks the material and unlocks it again, since a locked one would be refused at btnYes. It
    // must still be the newest entry among the player's devils after the second tap: unlocking
    // doesn't give it back.
    for (const bool isLocked : {true, false}) {
        player().tap("btnLock");
        waitForReplies(player());
        EXPECT_EQ(own->devils.entries().back()->is_lck, isLocked);
    }
    choose("btn_back", "Enhance.Confirm");
    payAsShown();
}

TEST_F(GrowthLessons, NoLevelIsBoughtWhoseStoryCantBeHad) {
    const int macca = own->macca;
    // The story breaks off after one part in the first round and after two in the second. In
    // neither may the purse have changed or a level have been counted.
    for (const int told : {1, 2}) {
        own->pendingTutorials = {308};
        // Requests add up over both rounds, so each round counts from where it starts. If 2 were
        // made before the second round, it waits for 2 + 2 = 4 and then has the next one refused.
        const int before = server.count("Drama.do");
        begin(Ashgrove::Scenes::Buildup::Argument{GameServer::igt(*own, {308})});
        followUntil(player(), [&] { return server.count("Drama.do") == before + told; });
        server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1000, "だめです。"}});
        followUntil(player(), [&] { return player().sees("だめです。"); });
        player().tap(text("common_close"));
        player().wait(2);
        EXPECT_EQ(std::pair(own->macca, done(GameServer::Deed::facilityRaised)), std::pair(macca, 0)) << told;
        // Back to the hub, so that the next round doesn't begin on top of what this one left open.
        player().waitUntil([&] { return player().back(), player().wait(1), player().sees("way_0"); });
    }
}

TEST_F(GrowthLessons, TheAltarIsRaisedForNothingAndTheMenuComesAfterwards) {
    namespace Houses = Ashgrove::Server::Define::Facility;
    own->pendingTutorials = {308};
    own->macca = 0;
    begin(Ashgrove::Scenes::Buildup::Argument{GameServer::igt(*own, {308})});
    // The menu is held back as long as the lesson runs; the last line finds it again at the hub.
    EXPECT_FALSE(player().sees(text("main_menu_open")));
    followToTheEnd();
    EXPECT_EQ(own->facilityLevel(Houses::BUILDUP), 2);
    player().waitUntil([&] { return player().back(), player().wait(1), player().sees("way_0"); });
    player().find(text("main_menu_open"));
}

}  // namespace
}  // namespace tests
