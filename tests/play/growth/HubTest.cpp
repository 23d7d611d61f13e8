/*
 * Checks the hub as the place from which growing starts and to which it returns. The tests open
 * its choices and locks, leave it for other screens, raise its level and let the server refuse
 * each way in turn. Others take away the files for the altar or for a devil, and expect the
 * exchange to reach its result all the same. The altar's view is shared by the hub and the screens
 * on it, so several tests look at whether it is still there.
 */
#include "game/common/labels/texts.h"
#include "game/common/ui/flytext/View.h"
#include "game/features/growth/Stage.h"
#include "game/features/growth/View3D.h"
#include "game/http/define/Facility.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Buildup/Argument.h"
#include "server/facilities.h"
#include "tests/play/backdrop.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

TEST_F(GrowthJourney, TheHubOpensItsChoicesAndExplainsItsLocks) {
    own->locks = {Ashgrove::Server::Define::LockMenu::FACILITY_BUILDUP_AWAKEN};
    begin("Buildup");
    picture("hub");
    const auto stage = Ashgrove::Game::Growth::Stage::view();
    ASSERT_TRUE(stage);
    expectRefusal("lock_1", "buildup_lock_1");
    player().tap(text("common_ok"));

    player().tap("way_2");
    player().find(text("buildup_point_btn_name"));
    picture("hub_choice");
    player().tap("btn_back");
    player().tap("way_4");
    player().find(text("buildup_maga_list_btn_name"));
    player().tap("btn_back");

    // The lock is lifted on the server while the hub is open. Nothing is tapped to refresh it: the
    // return from Enhance has to bring the new state.
    own->locks.clear();
    Ashgrove::Common::UI::FlyText::View::Add("The hub's words stay there");
    player().tap("way_0");
    reach("Enhance");
    EXPECT_FALSE(player().sees("The hub's words stay there"));
    player().back();
    reach("Buildup");
    player().find("way_1");
    EXPECT_FALSE(player().sees("lock_1"));
    // The same view as at the start, so the visit to Enhance hasn't built a second altar.
    EXPECT_EQ(Ashgrove::Game::Growth::Stage::view(), stage);
}

TEST_F(GrowthJourney, WhatIsChosenWaitsWhileItsReviewsAndStonesAreLookedAt) {
    const auto base = give(101);
    begin("Buildup");
    player().tap("way_0");
    reach("Enhance");
    player().tap(iconOf(base));
    holdFor(iconOf(base), "Fusion.Devil");
    choose("btnReview", "DevilReview");
    player().back();
    reach("Fusion.Devil");
    player().tap(text("devil_tab_magatama"));
    choose("btnEquip", "Magatama.Equip");
    player().back();
    reach("Fusion.Devil");
    player().back();
    reach("Enhance");
    // The base was chosen before four other screens were opened and left, and its portrait must
    // still be there.
    EXPECT_TRUE(player().sees("portrait"));
}

TEST_F(GrowthJourney, TheAltarsNextLevelMakesGrowingCheaper) {
    language = "zh";
    size = {720, 1560};
    const auto base = give(101, 20);
    walkToHub();
    picture("hub");
    player().tap("btnUpgrade");
    player().tap(text("facility_ug_decide_button"));
    player().tap(text("common_ok"));
    // Presses back once a second until the hub's ways are in sight, however many screens or
    // dialogs lie above it.
    player().waitUntil([&] { return player().back(), player().wait(1), player().sees("way_3"); });
    EXPECT_EQ(server.count("Buildup.do"), 2) << "the hub didn't begin anew";
    const int discount = GameServer::facilityBonus(*own, Ashgrove::Server::Define::Facility::BUILDUP);
    ASSERT_GT(discount, 0);
    // Read after the upgrade, so that only the evolution's price is measured. That price is 1000
    // without a discount; with one of 5 it would be 10 * (100 - 5) = 950.
    const int macca = own->macca;
    choose("way_3", "Evolve");
    player().tap(iconOf(base));
    player().tap("item_26100");
    player().tap("okBtn");
    player().tap("btnYes");
    choose("btn_next", "Evolve.EvolveLimitedBonus");
    player().find(text("common_tap"));
    picture("evolve_card");
    EXPECT_EQ(own->macca, macca - 10 * (100 - discount));
}

TEST_F(GrowthJourney, EveryWayThatTheServerRefusesLeadsBackToTheHub) {
    // Each row holds the choice to open first, if there is one, then the way and the address it
    // asks. An empty choice means that the way can already be seen, at the hub or in the choice
    // opened by the row before.
    const std::tuple<const char*, const char*, const char*> ways[] = {
        {"", "way_0", "Enhance.do"},    {"", "way_1", "Awaken.do"},        {"", "way_3", "Evolve.do"},
        {"way_2", "way_6", "Learn.do"}, {"", "way_7", "LearnPointGet.do"}, {"way_4", "way_8", "Magatama.do"},
        {"", "way_9", "Magatama.do"}};
    begin("Buildup");
    for (const auto& [choice, way, url] : ways) {
        // A refusal leaves an opened choice open. The row of way_7 relies on that, but way_4 lies
        // outside it, so the choice with way_6 must be closed first. At the row of way_2 none is
        // open yet, and nothing is closed.
        if (*choice && player().sees("way_6")) player().tap("btn_back");
        if (*choice) player().tap(choice);
        server.expect({.url = url, .refusal = GameServer::Refusal{1006, "だめです。"}});
        player().tap(way);
        choose(text("common_close"), "Buildup");
        player().find(way);
    }
    EXPECT_TRUE(Ashgrove::Game::Growth::Stage::view());
}

TEST_F(GrowthJourney, AShowThatIsBrokenOffLightsNothingLater) {
    namespace Growth = Ashgrove::Game::Growth;
    const auto base = give(102);
    begin("Enhance");
    player().tap(iconOf(base));
    player().tap("item_22100");
    player().tap("okBtn");
    choose("btnYes", "Enhance.DoEnhance");
    const auto stage = Growth::Stage::view();
    // Long enough for the show to have darkened the meshes, which gives Reset something to undo.
    player().wait(2);
    EXPECT_FLOAT_EQ(brightnessOf("fadeMeshes"), 0.65f);
    stage->Reset();
    EXPECT_EQ(brightnessOf("fadeMeshes"), 1);
    reach("Enhance.EnhanceResult");
    // The scene runs on to its result after the reset, and by then no effect of the broken show
    // may have appeared on the stage.
    EXPECT_THAT(stage->node().below<Growth::EffectPair>(), testing::IsEmpty());
}

TEST_F(GrowthJourney, DevilsGrowWithoutAnAltarThatDoesNotCome) {
    const auto base = give(102);
    // Repeated far more often than the test asks for the file, so that no later attempt gets
    // through.
    server.expect({.url = usualFiles + "assets/buildup.scene", .times = 100, .status = 404});
    const auto arriveAfterReading = [&](const std::string& scene) {
        // Three dialogs stand between the player and the scene. Enhance brings them again after
        // the hub did, so the altar is asked for anew on each arrival.
        for (int attempt = 0; attempt < 3; ++attempt) player().tap(text("common_close"));
        reach(scene);
    };
    begin("Menu");
    goTo(Ashgrove::Scenes::Buildup::Argument());
    arriveAfterReading("Buildup");
    EXPECT_FALSE(Ashgrove::Game::Growth::Stage::view());
    player().tap("way_0");
    arriveAfterReading("Enhance");
    player().tap(iconOf(base));
    player().tap("item_22100");
    player().tap("okBtn");
    // Here no dialog has to be closed: without an altar the way from the question to the result is
    // free.
    choose("btnYes", "Enhance.EnhanceResult");
    phone->errors.clear();
}

TEST_F(GrowthJourney, AnAwakeningWhoseDevilCantBeShownHasItsResult) {
    const auto devil = give(103);
    begin("Awaken");
    player().tap(iconOf(devil));
    choose("btnAwaken", "Awaken.Confirm");
    const std::string model = Ashgrove::Common::Static::GetDevilModelPath(devil->BD()->img);
    // Set only when the question is open, so the screens before it load as usual and the show is
    // what misses the model.
    server.expect({.url = usualFiles + "assets/" + model, .times = 100, .status = 404});
    player().tap("btnYes");
    for (int attempt = 0; attempt < 3; ++attempt) player().tap(text("common_close"));
    reach("Awaken.AwakenResult");
    player().tap("btn_next");
    reach("Awaken");
    phone->errors.clear();
}

}  // namespace
}  // namespace tests
