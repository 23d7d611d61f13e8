/*
 * Plays the town by message: lessons, dispatch tasks, park areas, missions and orders. The tests
 * bring the player into a state by setting fields of own and noting deeds, then ask as the client
 * would and check the answers. Asking can change what comes next, since areas and orders that have
 * been reported once aren't reported again. The number and order of the asks therefore matter.
 */
#include "game/http/define/Facility.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/http/dispatch/messages.h"
#include "game/http/facility/messages.h"
#include "game/http/home/messages.h"
#include "game/http/park/messages.h"
#include "game/http/society/messages.h"
#include "game/http/tutorial/messages.h"
#include "server/deeds.h"
#include "server/prizes.h"
#include "server/society.h"
#include "tests/server/SeasonedClient.h"

namespace Ashgrove::Http {
namespace {

namespace Define = Ashgrove::Server::Define;
namespace Deed = GameServer::Deed;
using namespace Define::Tutorial;

class Town : public SeasonedClient {
protected:
    // Asks the server anew at each call, which counts as looking into the town; 0 means that there
    // is nothing to teach.
    int lesson() {
        const auto lesson = ask<Facility::FacilityRequest>()->igt;
        return lesson ? lesson->id : 0;
    }
    void pass(int minutes) { game.clock.pass(60.0 * minutes); }
};

TEST_F(Town, TeachesOneThingAVisitAndNothingThatThePlayerHasDone) {
    own->rank = 1;
    own->fame = 100;
    GameServer::take(*own, GameServer::item(Define::Item::FAME, 100));  // ranks count it all the same
    own->pendingTutorials = {INGAME_HARVEST, INGAME_FAME_SHOP, INGAME_FACILITY_UPGRADE, INGAME_PICTURES};
    EXPECT_EQ(lesson(), INGAME_FACILITY_UPGRADE);
    ask<Facility::FacilityLevelUpRequest>(Define::Facility::BUILDUP);
    EXPECT_EQ(lesson(), 0);
    // A cleared quest lets the town teach again, as logging in does below. Without either, the
    // answer stays 0 even while lessons are pending.
    note(*own, Deed::questCleared);
    EXPECT_EQ(lesson(), INGAME_HARVEST);
    ask<Tutorial::IngameTutorialEndRequest>(Define::Facility::GOLD, INGAME_HARVEST);
    EXPECT_EQ(lesson(), 0);
    logIn();
    EXPECT_EQ(lesson(), INGAME_FAME_SHOP);

    // Both are pending again although the player has been through them, so the answer
    // INGAME_PICTURES below shows that they are passed over.
    own->pendingTutorials.insert({INGAME_HARVEST, INGAME_FACILITY_UPGRADE});
    ask<Society::SocietyRankupExecRequest>();
    EXPECT_EQ(lesson(), 0);
    logIn();
    EXPECT_EQ(lesson(), INGAME_PICTURES);
}

TEST_F(Town, ADevilThatIsGoneHasWorkedAndTheTasksComeAgainOnMonday) {
    const auto hound = give(109), imp = give(144);  // the first is of the race that the task names
    const auto task = [this] { return ask<Dispatch::DispatchRequest>()->info; };
    ask<Dispatch::DispatchSetRequest>(1, 0, hound->uniq);
    ask<Dispatch::DispatchSetRequest>(2, 0, imp->uniq);
    pass(3);
    // Nobody has asked for the task since the devils were set, so the hound's three minutes have
    // to be counted without a message in between.
    removeDevil(*own, hound->uniq);
    EXPECT_EQ(task()->exp, 9);

    const int exp = imp->exp;
    pass(60);
    // imp is read straight from the server, so a message comes first to have the hour's work
    // credited.
    ask<Home::HomeRequest>();
    EXPECT_GT(imp->exp, exp);

    // Collects the reward whenever a task is done, until none is left. The limit of 100 days keeps
    // a task that never ends from hanging the test.
    for (int64_t days = 0; task(); ++days) {
        ASSERT_LT(days, 100);
        nextDay();
        if (task()->isDone()) ask<Dispatch::DispatchRewardRequest>();
    }
    for (int days = 0; days < 7 && !task(); ++days) nextDay();
    ASSERT_TRUE(task());
    EXPECT_EQ(game.clock.today() % 7, 3) << "a Monday";
    EXPECT_EQ(std::pair(task()->level, task()->exp), std::pair(1, 0));
}

TEST_F(Town, AParksAreasOpenAnewWithEachSeason) {
    const auto news = [this] { return ask<Park::ParkRequest>()->open_area; };
    // The first ask reports the areas, so the second answers 0. After 14 days another season has
    // begun and they are news again.
    EXPECT_NE(news(), 0);
    EXPECT_EQ(news(), 0);
    for (int day = 0; day < 14; ++day) nextDay();
    EXPECT_NE(news(), 0);
}

TEST_F(Town, SummonersWhoJoinForMissionsLeadAPartyAndComeAlsoForThoseOfOlderSaves) {
    // Ten of each deed, so that the five missions below can be received. Each brings one summoner
    // with a party.
    for (const auto deed : {Deed::questCleared, Deed::rankRisen, Deed::fused, Deed::summoned, Deed::arenaWon})
        note(*own, deed, 0, 10);
    const size_t known = own->summoners.size();
    for (const int mission : {201, 202, 203, 204, 205}) ask<Society::MissionReceiveRequest>(mission);
    // Cut back to known, the lists lack the five newcomers and the login has to add them. At known
    // + 5 nothing is cut, and the login must not add anyone twice.
    for (const size_t past : {known, known + 5}) {  // when the save was made
        own->summoners.entries().resize(past);
        own->parties.entries().resize(past);
        logIn();
        ASSERT_EQ(std::pair(own->summoners.size(), own->parties.size()), std::pair(known + 5, known + 5));
        // A party and its summoner share an index, also for those added at login.
        for (size_t each = 0; each < known + 5; ++each)
            EXPECT_EQ(own->parties[each]->summoner, own->summoners[each]->id);
    }
}

TEST_F(Town, TheOrderToRaiseAFacilityComesWithItsLesson) {
    const auto comes = [this] {
        const auto orders = ask<Home::HomeRequest>()->orders;
        return !orders.empty() && !orders[0]->next.empty();
    };
    // Starts part of the way: 3 orders are done and 4 announced, so one is still open.
    own->states.load({{"missions", R"({"ordersDone": 3, "ordersAnnounced": 4})"}});
    own->pendingTutorials = {INGAME_FUSION, INGAME_FACILITY_UPGRADE, INGAME_HARVEST};
    ask<Tutorial::IngameTutorialEndRequest>(Define::Facility::FUSION, INGAME_FUSION);
    note(*own, Deed::fused);
    // The next order is held back as long as the town doesn't teach. The cleared quest releases
    // order and lesson together, and the order is then announced just once.
    EXPECT_FALSE(comes());
    EXPECT_EQ(lesson(), 0);
    note(*own, Deed::questCleared);
    EXPECT_TRUE(comes());
    EXPECT_EQ(lesson(), INGAME_FACILITY_UPGRADE);
    EXPECT_FALSE(comes());
}

TEST_F(Town, AnOrderThatWaitsForItsFeatureIsAnnouncedOnceWhenThatOpens) {
    const auto orders = [this] { return ask<Society::SocietyRequest>()->orders; };
    own->locks = {Define::LockMenu::FACILITY_BLEND};
    EXPECT_TRUE(orders().empty());
    // This brings one piece of news, and asking again brings none while the lock holds. Once the
    // lock is gone, the news has a next order but no current one.
    note(*own, Deed::harvested, 0, 3);
    ASSERT_EQ(orders().size(), 1u);
    EXPECT_TRUE(orders().empty());
    own->locks = {};
    const auto news = orders();
    ASSERT_EQ(news.size(), 1u);
    EXPECT_FALSE(news[0]->current);
    EXPECT_EQ(news[0]->next.size(), 1u);
    EXPECT_TRUE(orders().empty());
}

}  // namespace
}  // namespace Ashgrove::Http
