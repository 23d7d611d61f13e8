/*
 * Checks the player's balances: their limits, what a server reply changes, how stamina returns
 * with time, and how listeners hear of a gain. Model keeps the user record and the listeners in
 * static members, so the fixture gives each test a new record and clears the listeners afterwards.
 */
#include <gtest/gtest.h>

#include "game/features/playerinfo/Model.h"

namespace tests {
namespace {

using namespace Ashgrove::Game::PlayerInfo;

struct PlayerModelTest : testing::Test {
    PlayerModelTest() { Model::User = std::make_shared<Model::SCUser>(); }
    // Listeners may refer to a test's local variables, which are gone once it ends.
    ~PlayerModelTest() override { Model::onChanged.clear(); }
};

TEST_F(PlayerModelTest, AmountsStayWithinTheirLimits) {
    Model::set(ResourceType::Gold, 300);
    // Taking 500 from 300 stops at 0 instead of going negative.
    Model::SubResource(Ashgrove::Server::Define::Game::SHOP_PRICE_TYPE_GOLD, 500);
    EXPECT_EQ(Model::Macca(), 0);

    Model::set(ResourceType::CP, 2'000'000'000);
    // The sum of 4,000,000,000 exceeds an int and is held at its maximum. Reading through CP()
    // applies the lower limit RES_MAX, while the stored value stays higher.
    Model::add(ResourceType::CP, 2'000'000'000);
    EXPECT_EQ(Model::User->cp, std::numeric_limits<int>::max());
    EXPECT_EQ(Model::CP(), Model::RES_MAX);
}

TEST_F(PlayerModelTest, TakesEveryBalanceOfAReplyAndSurvivesOneWithoutARecord) {
    int notices = 0;
    Model::onChanged.add([&](auto) { ++notices; });
    // The reply leaves ap at its default, and 7 must survive, so stamina isn't taken over together
    // with the balances.
    Model::User->ap = 7;
    const auto reply = std::make_shared<Model::SCUser>();
    reply->mc = 5;
    reply->pvppt = 9;
    Model::take(reply);
    // A null record changes nothing and notifies nobody, which is why one notice is expected after
    // three calls.
    Model::take(nullptr);
    Model::Setup(nullptr);
    EXPECT_EQ(std::tuple(Model::Macca(), Model::Pvp_pt(), Model::AP(), notices), std::tuple(5, 9, 7, 1));
}

TEST_F(PlayerModelTest, StaminaComesBackWithTimeAndIsNeverLoweredByIt) {
    constexpr int64_t now = 1'000'000'000;
    struct Case {
        int count, span;
        int64_t next;
        int after;
        int64_t untilFull;
    };
    // Times are in milliseconds and the span in seconds. In the first case the next point was due
    // 650 s ago: one then and two more after 300 s each make 13. The next is due in 250 s, and six
    // more spans make 2050 s until full.
    for (const Case& given : {Case{10, 300, now - 650'000, 13, 2'050'000},
                              {19, 300, now + 5'000, 19, 5'000},
                              {19, 300, now - 9'000'000, 20, -1},
                              {35, 300, now - 650'000, 35, -1},
                              {10, 0, now - 1'000, 10, -1'000},
                              {19, 300, 0, 19, -now}}) {
        Model::User->apmx = 20;
        Model::User->ap = given.count;
        Model::User->ap_spn = given.span;
        Model::User->ap_rec_ts = given.next;
        EXPECT_EQ(Model::regenerate(ResourceType::AP, now), given.untilFull);
        EXPECT_EQ(Model::AP(), given.after);
    }
}

TEST_F(PlayerModelTest, AGainEndsOnceHoweverManyBarsShowIt) {
    for (int bar = 0; bar < 2; ++bar)
        Model::onChanged.add([](const Model::ChangedParam* gain) {
            // Two listeners report the end of the same gain, but its callback must run once.
            if (gain) gain->animFinish();
        });
    int ends = 0;
    Model::ReloadValue(Model::ValueType::MACCA, 100, {}, {}, [&] { ++ends; });
    // Going from 100 down to 40 isn't a gain, so this callback doesn't run, though the balance
    // does change.
    Model::ReloadValue(Model::ValueType::MACCA, 40, {}, {}, [&] { ++ends; });
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Model::Macca(), 40);
}

}  // namespace
}  // namespace tests
