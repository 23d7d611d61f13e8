/*
 * Plays through the town: its stores and their harvests, the raising of levels, music and voices,
 * orders, and the tutorials that begin there. Most tests set up the server's record of the player,
 * enter a scene, act by touch, and then compare that record with the client's own copy of the
 * money. Refused or delayed replies are arranged before the step that sends the request. The first
 * test needs no client and checks the production arithmetic alone.
 */
#include "engine/sound/SoundMixer.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/chara/View.h"
#include "game/features/facility/Serif.h"
#include "game/features/facility/production.h"
#include "game/features/order/orders.h"
#include "game/http/define/Facility.h"
#include "game/scenes/Facility/Argument.h"
#include "server/deeds.h"
#include "server/facilities.h"
#include "server/offers.h"
#include "server/tutorials.h"
#include "tests/play/town/TownJourney.h"

namespace tests {
namespace {

using FacilityTest = TownJourney;

TEST(Production, FillsByTheHourUpToItsStore) {
    using namespace Ashgrove::Game::Facility;
    using enum ResourceStatus;
    constexpr int64_t now = 1'700'000'000'000, hour = 3'600'000;
    SCFacility mint;
    mint.type = 7;
    mint.product = std::make_shared<Ashgrove::Http::Facility::SCProduct>(100, 100.0f, 1000, 50);
    // The amount is the store's limit less what is still to be produced. At 100 an hour, 2.5 hours
    // before the full time leave 1000 - 250 = 750, and 9.6 hours leave 40, which is too little to
    // harvest. A full time in the far future must give 0 and not a negative amount.
    const std::tuple<int64_t, int, ResourceStatus> cases[] = {
        {now, 1000, Max}, {now + hour * 5 / 2, 750, Can}, {now + hour * 96 / 10, 40, None}, {INT64_MAX - 1, 0, None}};
    for (const auto& [fullAt, amount, status] : cases) {
        mint.max_value_ts = fullAt;
        EXPECT_EQ(GetProductionVolume(mint, now), amount);
        EXPECT_EQ(GetResourceStatus(mint, now), status) << amount;
    }
    // An empty store of 1000 at 100 an hour is full after ten hours.
    EXPECT_EQ(fullTimeFrom(mint, now), now + 10 * hour);
    // Without any production the full time must still be one that yields an amount of 0.
    mint.product->resource_value = 0;
    mint.max_value_ts = fullTimeFrom(mint, now);
    EXPECT_EQ(GetProductionVolume(mint, now), 0);
}

TEST_F(FacilityTest, HarvestsAndThenOffersTheNextLevel) {
    own->state<GameServer::FacilityStores>().fullAt[Define::Facility::MAGNETITE] =
        game.clock.now() + 4 * GameServer::Clock::hour;
    const int macca = own->macca;
    begin("Facility");
    player().wait(2);
    picture("town");
    player().tap("store_0");
    // Purse is the client's copy and own is the server's record, so waiting for the first and then
    // checking the second shows that both took the same 4000.
    player().waitUntil([&] { return Purse::Macca() == macca + 4000; });
    EXPECT_EQ(own->macca, macca + 4000);
    player().tap("house_mint");
    player().find(text("facility_ug_decide_button"));
    EXPECT_EQ(server.count("FacilityHarvest.do"), 1);
}

TEST_F(FacilityTest, MusicAndVoicesAreHeardFromTheFirstVisitOn) {
    namespace Sound = Ashgrove::Sys::Sound;
    // A line may be spoken on either of two channels, so both are asked.
    const auto isSpoken = [] { return Sound::Voice::Player::IsPlaying(0) || Sound::Voice::Player::IsPlaying(1); };
    begin("Facility");
    EXPECT_TRUE(Sound::BGM::Player::Playing());
    EXPECT_TRUE(player().waitUntil(isSpoken));
    // Silences what the town has begun, so that the voice awaited in the next scene must be a new
    // one.
    Sound::Voice::Player::Stop();
    player().tap("house_society");
    reach("Society");
    EXPECT_TRUE(Sound::BGM::Player::Playing());
    EXPECT_TRUE(player().waitUntil(isSpoken));
    begin("Shop");  // whose music isn't in the first download
    EXPECT_TRUE(player().waitUntil([] { return engine::SoundMixer::current().sheet("bgm_shop") != nullptr; }));
    EXPECT_TRUE(player().waitUntil(isSpoken));
}

TEST_F(FacilityTest, TheLevelsKeepTheBackKeyUntilTheyHaveGone) {
    begin("Facility");
    player().tap("store_0");
    player().wait(2);
    player().tap("house_mint");
    picture("levels");
    player().tap(text("facility_ug_decide_button"));
    // The delay holds the level-up open, so that the back key below is pressed while its answer is
    // still on the way.
    server.expect({.url = "FacilityLevelUp.do", .delay = 0.5});
    player().tap(text("common_ok"));
    player().waitUntil([&] { return server.count("FacilityLevelUp.do") > 0; });
    player().back();
    // The new level has to appear in spite of the back key, which must not close the levels in the
    // middle of the request.
    player().find("txtNewLevel");
    player().waitUntil([&] { return !player().sees("txtNewLevel"); });
    EXPECT_EQ(std::pair(own->facilityLevel(Define::Facility::GOLD), Purse::Macca()), std::pair(2, own->macca));

    player().wait(0.2f);
    // The second press comes right after the first, while the levels may still be on their way
    // out. It must not be taken as leaving the town.
    player().back();
    player().back();
    player().wait(1);
    EXPECT_EQ(phone->scene(), "Facility");
    EXPECT_FALSE(player().sees("upgrade_ui"));
}

TEST_F(FacilityTest, OrdersWaitForTheirTurnAndOutliveAStoryThatIsCutShort) {
    using namespace Ashgrove;
    using Http::Mission::SCMessage, Http::Mission::SCOrder;
    begin("Menu");
    const auto host = Node::create("host")->add<engine::Canvas>();
    const auto story = std::make_shared<SCOrder>(), news = std::make_shared<SCOrder>();
    story->drama_path = "society/harvest";
    news->next = {nullptr, std::make_shared<SCMessage>("second", "")};
    // Both are started at once, but the second has to wait until the first has ended. The null
    // entries in the lists must be passed over.
    const auto first = host->run(Game::Order::show({nullptr, story})), second = host->run(Game::Order::show({news}));
    player().wait(2);
    EXPECT_FALSE(player().sees("second"));
    // Ends the story early, which must still release the turn for the waiting order; otherwise its
    // text would not come up.
    Game::Drama::ViewOnDrama::GetInstance()->DramaQuit();
    player().find("second");
    player().tap("orderNotice/btnWall");
    EXPECT_TRUE(player().waitUntil([&] { return !first.isRunning() && !second.isRunning(); }));
}

TEST_F(FacilityTest, AMastersLineGoesByItsNumber) {
    using namespace Ashgrove::Game::Facility::Serif;
    begin("Menu");
    EXPECT_EQ(GetBuildupConfirm(MagatamaOverride).voice, "buildup_confirm_013");
    // The argument counts from 0 and the text's key from 1, so 0 gives the line ending in 001.
    EXPECT_EQ(GetSocietyRankup(0).text, text("master_hq_rankup_001"));
    // A line may lack a voice, and then its name is empty.
    EXPECT_EQ(GetSocietyRankup(2).voice, "");
}

TEST_F(FacilityTest, TheThirdHarvestCarriesOutAnOrder) {
    language = "zh";
    size = {600, 1300};
    own->locks = {Define::LockMenu::FACILITY_DISPATCH};
    const int shards = own->items[28010];
    begin("Facility");
    picture("town_tall");
    EXPECT_FALSE(player().sees("house_dispatch"));
    // The order is fulfilled by the third of these harvests, so each store has to be tapped once.
    for (const char* store : {"store_0", "store_1", "store_2"}) player().tap(store);
    player().find(text("mission_order_achieved"));
    follow([&] { return player().sees(text("mission_order_arise")); });
    EXPECT_EQ(own->items[28010], shards + 10);
}

TEST_F(FacilityTest, TheHarvestTutorialIsPaidByItsEnd) {
    own->pendingTutorials = {Define::Tutorial::INGAME_HARVEST};
    const int macca = own->macca;
    begin("Facility");
    learn(Define::Tutorial::INGAME_HARVEST);
    EXPECT_EQ(std::pair(own->macca, Purse::Macca()), std::pair(macca + 4000, macca + 4000));
    // The 4000 come with the end of the tutorial: no harvest request may be sent, or the player
    // would be paid twice.
    EXPECT_EQ(server.count("FacilityHarvest.do"), 0);
    player().back();
    reach("Home");
}

TEST_F(FacilityTest, ATutorialWithoutItsScriptOrItsEndLeavesThePlayerInControl) {
    own->pendingTutorials = {Define::Tutorial::INGAME_HARVEST};
    for (const char* missing : {"Drama.do", "IngameTutorialEnd.do"}) {
        server.expect({.url = missing, .refusal = GameServer::Refusal{1000, "No."}});
        begin("Facility");
        // The condition is tested before follow closes a dialog itself, so the refusal is still on
        // the screen when it returns.
        follow([&] { return player().sees(text("common_close")); });
        player().tap(text("common_close"));
        player().wait(1);
        EXPECT_EQ(Purse::Macca(), own->macca);
        EXPECT_FALSE(engine::World::current().findByTag("tutorial_tgt_node_0"));
        EXPECT_TRUE(engine::World::current().find<Ashgrove::Game::Chara::View>()) << "the town has its people";
        player().tap("house_society");
        reach("Society");
        // Going into a house and back belongs to the same visit, so the count must stay as it is.
        // Only the way over Home starts a new visit and asks for the story again.
        const int told = server.count("Drama.do");
        player().back();
        reach("Facility");
        player().wait(1);
        EXPECT_EQ(server.count("Drama.do"), told) << "once a visit";
        player().back();
        reach("Home");
        player().tap("btnFacility");
        follow([&] { return server.count("Drama.do") > told; });
    }
}

TEST_F(FacilityTest, TutorialsPointAtTheirHouseAndLeadIntoIt) {
    using namespace Define::Tutorial;
    for (const auto& [lesson, scene] : {std::pair{INGAME_GACHA_FACILITY, "Gacha"},
                                        {INGAME_FACILITY_UPGRADE, "Buildup"},
                                        {INGAME_PICTURES, "Pictures"}}) {
        // The way to the gacha takes two lessons, one in the town and one in the scene itself; for
        // the others the same lesson stands in both places.
        own->pendingTutorials = {lesson, lesson == INGAME_GACHA_FACILITY ? INGAME_GACHA : lesson};
        begin("Facility");
        follow([&] { return phone->reached.contains(scene); });
    }
}

TEST_F(FacilityTest, AnErrandLeadsToTheAltarBeforeItsEndIsAnswered) {
    own->pendingTutorials = {Define::Tutorial::INGAME_DO_ORDER_2, Define::Tutorial::INGAME_BUILDUP_EVOLVE};
    // Ten seconds are far more than the errand needs, so the altar has to open while this answer
    // is still due.
    server.expect({.url = "IngameTutorialEnd.do", .delay = 10});
    begin(Ashgrove::Scenes::Facility::Argument{.igt = GameServer::igt(*own, {Define::Tutorial::INGAME_DO_ORDER_2})});
    const auto altar = player().find("house_altar");
    // Worked out once, while the altar exists; the loop below then needs the place alone and not
    // the node, which goes with its scene.
    const glm::vec2 place = altar->above<engine::Canvas>()->toScreen(altar->toWorld({0, 1, 0}));
    // Each check also taps, since the altar may not react to the first touches; the comma yields
    // the last part, whether the town has been left.
    player().waitUntil([&] { return player().touch(place), player().lift(), phone->scene() != "Facility"; });
    EXPECT_TRUE(server.isSlow()) << "it has waited for the server";
    reach("Buildup");
    player().wait(2);
    EXPECT_FALSE(Ashgrove::Game::Drama::ViewOnDrama::GetInstance()) << "another lesson takes over";
}

TEST_F(FacilityTest, TheMenuTutorialLeadsToTheParties) {
    own->pendingTutorials = {Define::Tutorial::INGAME_MAINMENU_COMP, Define::Tutorial::INGAME_PARTY_EDIT};
    // Leaves a gap in the third place of the first party, which the party lesson can then fill.
    own->parties[0]->devils.entries()[2] = 0;
    begin("Facility");
    learn(Define::Tutorial::INGAME_MAINMENU_COMP);
    reach("Party");
}

TEST_F(FacilityTest, ANewPlayerIsLedThroughTheSocietyAndHome) {
    own->tutorialStep = Define::Tutorial::FACILITY;
    own->states.load({});
    begin();
    phone->launchAddresses = {"ashgrove.quarvel://invite?from=7"};
    // The address is set while the client already runs, so it is a resume that makes the client
    // look at it.
    engine::World::current().onResume();
    follow([&] { return player().sees(text("mission_order_achieved")); });
    follow([&] { return phone->scene() == "Society.Mission"; });
    picture("first_missions");
    follow([&] { return own->tutorialStep == Define::Tutorial::NONE; });
    EXPECT_EQ(phone->scene(), "Facility");
    player().tap(text("main_menu_home"));
    reach("LoginBonus");
    player().patience = 40;
    const std::string thanks = worded("招待のお礼がプレゼントボックスに届きました。", "邀請謝禮已送到禮物箱。");
    // Acts at each check: it touches the login bonus and goes back from offers, whichever comes
    // up, until the thanks are seen. The find after it makes the test fail if they never are.
    player().waitUntil([&] {
        if (phone->scene() == "LoginBonus") player().touch({500, 60}), player().lift();
        if (phone->scene() == "Shop.PackBuy" || phone->scene().ends_with("Offer")) player().back();
        return player().sees(thanks);
    });
    player().find(thanks);
}

TEST_F(FacilityTest, ANewPlayerGetsOnWhenNoStoryCanBeHadAndHearsTheLastOnesAtTheNextLogin) {
    using namespace Define::Tutorial;
    own->tutorialStep = FACILITY;
    server.expect({.url = "Drama.do", .times = 100, .refusal = GameServer::Refusal{1, "Not now."}});
    begin();
    follow([&] {
        // FINISH is as far as the tutorial gets without its stories; NONE is reached further down,
        // after the refusals are lifted and the player has begun anew.
        player().wait(1);  // the next story may be about to be refused
        return phone->scene() == "Facility" && own->tutorialStep == FINISH && !player().sees("Not now.");
    });
    EXPECT_TRUE(phone->reached.contains("Society.Mission"));
    player().tap("house_society");
    reach("Society");
    server.forgetTroubles();
    own->state<GameServer::Greetings>().hasLoginBonus = true;
    goTo(Destination::named("Home"));
    reach("LoginBonus");
    begin();
    follow([&] { return own->tutorialStep == NONE; });
    EXPECT_EQ(phone->scene(), "Facility");
}

}  // namespace
}  // namespace tests
