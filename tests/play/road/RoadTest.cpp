/*
 * Plays one player's way through the game, from the first start over the early tutorials, a
 * summoning, an enhancement and a fusion to the last quest needed before no lock is left. The
 * helpers build on one another: walkTo repeats a step until a place is on screen, and visit and
 * clear use it to reach a house or win a quest. Progress is judged by the server's record of the
 * player, against which the client's balances are compared after a cleared quest and after a
 * restart.
 */
#include "game/features/playerinfo/Model.h"
#include "game/http/define/Tutorial.h"
#include "server/deeds.h"
#include "server/profile.h"
#include "tests/play/road/Newcomer.h"

namespace tests {
namespace {

using testing::Contains;
using testing::IsEmpty;
namespace Deed = GameServer::Deed;
namespace Purse = Ashgrove::Game::PlayerInfo::Model;

// The game from its first start, on a server that has never heard of the player. The test only looks at the server.
class Road : public testing::Test, public Servers {
protected:
    Player& player() { return *phone.player; }
    // Needs a player on the server: before the first one is registered there is no first entry to
    // read.
    const GameServer::Player& own() const { return *game.players.begin()->second; }
    int done(std::string_view deed) const { return GameServer::tally(own(), deed); }
    void hurry() {
        // These settings sit on the player object behind the phone, so the test makes them again
        // after it has reopened the game.
        player().frame = 0.1f;
        player().patience = 20;
    }

    // Tutorials lead elsewhere on the way, so it may take a few tries.
    void walkTo(const std::string& place, const std::function<void()>& step) {
        // The look comes before the step, so a place already on screen costs no step. After ten
        // steps there is one last look before it throws.
        for (int steps = 0; !player().sees(place); ++steps) {
            if (steps == 10) throw std::runtime_error(place + " can't be reached from " + phone.scene());
            step();
        }
        newcomer.choose(place);
    }
    void visit(const std::string& house) {
        walkTo("house_" + house, [&] { newcomer.goTo("btnFacility"); });
    }
    void fightFor(int quest) {
        // The step depends on where the last one led. On the map, quest 10203 gives 10203 / 100 =
        // 102 and so the button area_102/btn.
        walkTo("quest_" + std::to_string(quest), [&] {
            if (phone.scene() == "Map.QuestList")
                newcomer.choose("btn_back");
            else if (phone.scene() == "Map")
                newcomer.choose("area_" + std::to_string(quest / 100) + "/btn");
            else if (phone.scene() == "Map.Panel")
                newcomer.choose("btnStory");
            else
                newcomer.goTo("btnStory");
        });
        if (phone.scene() == "Helper") newcomer.choose("helper_1");
        if (phone.scene() == "BattleQuestParty") newcomer.choose("btnBattle");
    }
    // A lost fight has shown what the enemies are weak to, so the next goes better.
    void clear(int quest) {
        // The server's record decides, so a quest that is already cleared isn't fought again, and
        // a fourth defeat ends in the exception below.
        for (int tries = 0; tries < 4 && !own().clearedQuests.contains(quest); ++tries) fightFor(quest);
        if (!own().clearedQuests.contains(quest))
            throw std::runtime_error(std::to_string(quest) + " isn't cleared, on " + phone.scene());
        expectSamePurse();
    }
    void expectSamePurse() {
        EXPECT_EQ(std::tuple(Purse::Macca(), Purse::Mag(), Purse::CP(), Purse::User->lv),
                  std::tuple(own().macca, own().magnetite, own().cp, own().level));
    }

    // Must stay above newcomer, which is built from it: members are initialised in the order of
    // their declaration.
    Phone phone{server};
    Newcomer newcomer{phone};
};

TEST_F(Road, LeadsFromTheFirstStartUntilEveryLockHasOpened) {
    phone.reachFirstTitle();
    player().tap("btnPermitStart");
    phone.nameYourself("Ashe", true);
    hurry();
    ASSERT_EQ(newcomer.settle(), "Facility");
    EXPECT_EQ(server.count("TutorialBattleNext.do"), 2);
    EXPECT_THAT(phone.reached, testing::IsSupersetOf({"Battle", "Result", "Opening", "Map", "Society.Mission"}));
    EXPECT_EQ(own().tutorialStep, Ashgrove::Server::Define::Tutorial::NONE);

    ASSERT_EQ(newcomer.goTo("btnHome"), "Home");
    EXPECT_THAT(phone.reached, Contains("LoginBonus"));
    phone.keepPicture("road_first_home");

    // The town leads to a first summoning, and then to the parties.
    for (int visits = 0; visits < 2; ++visits) newcomer.goTo("btnFacility");
    EXPECT_EQ(done(Deed::summoned), 1);
    clear(10101);
    visit("altar");
    // The visit itself may have led through an enhancement. The way is chosen by hand just when it
    // hasn't, so that the count is one in both cases.
    if (done(Deed::enhanced) == 0) newcomer.choose("way_0");
    EXPECT_EQ(done(Deed::enhanced), 1);
    clear(10102);
    visit("fusion");
    EXPECT_EQ(done(Deed::fused), 1);
    for (const int quest : {10103, 10104}) clear(quest);

    // A second start with the same account: the client has to get its balances from the server
    // again.
    phone.open();
    phone.reach("Caution");
    player().tap("btn");
    player().tap("btnStart");
    hurry();
    ASSERT_EQ(newcomer.settle(), "Home");
    expectSamePurse();

    for (const int quest : {10201, 10202, 10203, 10204, 10301, 10302}) clear(quest);
    EXPECT_THAT(own().locks, IsEmpty());
    EXPECT_THAT(phone.errors, IsEmpty());
}

}  // namespace
}  // namespace tests
