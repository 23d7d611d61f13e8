/*
 * Summons devils by message and then looks at the player on the server. One test follows the drawn
 * skills from the replies through the present box to the devils owned; the other checks how many
 * devils a summoning brings and what it takes.
 */
#include "game/http/define/Tutorial.h"
#include "game/http/gacha/messages.h"
#include "game/http/present/messages.h"
#include "tests/server/SeasonedClient.h"

namespace {

using namespace Ashgrove::Http;
using Ashgrove::Server::Define::Tutorial::INGAME_GACHA;

class Summonings : public SeasonedClient {};

// Also those for whom the box has no room.
TEST_F(Summonings, BringASkillThatTheDevilLacksWheneverTheirPageSaysSo) {
    constexpr int certain = 4, draws = 40;
    own->items[9200] = draws;
    // Room for half of them: of 40 devils, 20 fit and 20 wait as presents.
    own->devilRoom = int(own->devils.size()) + draws / 2;
    own->presents = {};
    std::vector<int> skills;
    for (int i = 0; i < draws / 10; ++i) {
        const auto reply = ask<Gacha::GachaExecRequest>(certain, 1);
        for (const auto& devil : reply->devils) {
            ASSERT_TRUE(devil.HasPremiumSkill()) << "the " << skills.size() << "th, of kind " << devil.id;
            skills.push_back(devil.skl[size_t(devil.premium_skill_idx)]->id);
            EXPECT_EQ(std::ranges::count(devil.skl, skills.back(), &DevilSkill::SCSkill::id), 1);
        }
    }

    // Without this room the presents could not be taken out.
    own->devilRoom += draws;
    Array<int64_t> waiting;
    for (const auto& present : own->presents) waiting.entries().push_back(present.present_id);
    ask<Present::PresentRecvRequest>(waiting, 0);
    ASSERT_EQ(waiting.size(), size_t(draws / 2));
    // Compares backwards from the newest devil: i = 1 pairs it with skills[39], i = 20 pairs the
    // twentieth from the end with skills[20]. This needs the presents to come out in the order in
    // which they were drawn.
    for (int i = 1; i <= draws / 2; ++i) {
        const auto& devil = *own->devils[own->devils.size() - size_t(i)];
        EXPECT_EQ(std::ranges::count(devil.skl, skills[size_t(draws - i)], &DevilSkill::SCSkill::id), 1);
    }
}

TEST_F(Summonings, GiveTheFirstOneOfTheFirstPageAndNoOther) {
    own->pendingTutorials = {INGAME_GACHA};
    const int cp = own->cp;
    own->items[9300] = 10;
    EXPECT_EQ(ask<Gacha::GachaExecRequest>(11, 1)->devils.size(), 10u);
    EXPECT_EQ(own->items[9300], 0);
    // While the tutorial is pending, page 1 gives one devil and leaves cp alone; the same message
    // then gives ten and takes 1000. Page 11, asked before, doesn't use up that first one.
    EXPECT_EQ(ask<Gacha::GachaExecRequest>(1, 1)->devils.size(), 1u);
    EXPECT_EQ(own->cp, cp);
    EXPECT_EQ(ask<Gacha::GachaExecRequest>(1, 1)->devils.size(), 10u);
    EXPECT_EQ(own->cp, cp - 1000);
}

}  // namespace
