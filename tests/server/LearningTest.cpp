/*
 * Checks how devils learn skills from one another, partly through the requests the client sends
 * and partly by calling the growth functions directly. The requests change the player's own state,
 * so most tests set up that state by hand, ask, and compare what is left of points, lessons and
 * refusals. The lesson tests depend on order: points are given by one request and turned into
 * learning by another, and a lesson carries its pupil from the first to the second.
 */
#include "game/features/growth/learning.h"

#include "game/features/growth/skillPoints.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "server/MasterData.h"
#include "tests/server/SeasonedClient.h"

namespace Ashgrove::Http {
namespace {

namespace Refused = Ashgrove::Server::Define::ResCode;
namespace Ways = Ashgrove::Game::Growth;

class SkillLearning : public SeasonedClient {
protected:
    // Kinds: the golem holds the slash in a slot that doesn't learn; the stormbird passes that on, the hare the
    // mending.
    static constexpr int golem = 103, stormbird = 105, hare = 102, slash = 101, mending = 301;
};

// The order matters, since the state is changed step by step to let a request pass one check and
// fail at the next. Points come after the first refusal, the highest level near the end, and the
// lock last.
TEST_F(SkillLearning, ThatIsRefusedChangesNothing) {
    const auto base = give(golem), bird = give(stormbird), healer = give(hare), twin = give(golem);
    const auto refuse = [&](int code, const GameServer::DevilPointer& material, int slot, int skill) {
        expectRefusal<Learn::LearnExecRequest>(code, base->uniq, material->uniq, slot, skill);
    };
    refuse(Refused::CARD_CANNOT_LEARN_POINT_LESS, healer, 5, mending);
    base->spt = 9;
    // Slots count from 1, so skl[0] is slot 1 and 0 lies below the first.
    for (const int slot : {0, 4, 7}) refuse(Refused::CARD_NOT_HAVE_SKILL, healer, slot, mending);
    refuse(Refused::CARD_LEARN_NOT_SKILL_SUCCESSION_FRAME, healer, 1, mending);
    refuse(Refused::CARD_LEARN_INVALID_SKILL, bird, 5, slash);
    refuse(Refused::CARD_LEARN_INVALID_SKILL, bird, 5, 0);
    // Holding the skill isn't enough for a material: the twin has slash in a slot that can't pass
    // it on.
    refuse(Refused::CARD_LEARN_MATERIAL_NOT_HAVE_SKILL, twin, 1, slash);
    refuse(Refused::CARD_ENHANCE_MATERIAL_NOT_SELECTED, base, 1, slash);
    base->skl[0]->lv = 5;
    refuse(Refused::CARD_CANNOT_LEARN_LEVEL_MAX, bird, 1, slash);
    own->locks.insert(Ashgrove::Server::Define::LockMenu::FACILITY_BUILDUP_SKILL);
    // This is the very first request again. The 9 points have since removed its old reason, so
    // that the lock is what stops it.
    refuse(Refused::FACILITY_LOCK, healer, 5, mending);
}

TEST_F(SkillLearning, TakesALearnedSkillFromAnotherDevilOnly) {
    const GameServer::Rules rules;
    const auto base = give(golem), twin = give(golem), healer = give(hare);
    *base->skl[4] = *twin->skl[5] = *healer->skl[4] = {mending, 1};
    const std::vector alone{base}, all{base, twin, healer};
    EXPECT_FALSE(Ways::Learning::Carriers(alone).hasMaterial(*base, mending));
    // Counting the carriers of a skill and asking for more than one would be wrong here: the hare
    // has mending from its kind and again in skl[4], yet is a single devil.
    EXPECT_FALSE(Ways::Learning::Carriers({&healer, 1}).hasMaterial(*healer, mending)) << "it carries that twice";
    EXPECT_TRUE(Ways::Learning::Carriers(all).hasMaterial(*base, mending));
    // Base carries mending too but is left out, and the others keep the order of the list.
    EXPECT_THAT(Ways::Learning::DevilFromSkill(all, *base, mending), testing::ElementsAre(twin, healer));

    std::vector<int> offered;
    for (const auto& skill : Ways::Learning::GetSkills(all, *give(stormbird))) offered.push_back(skill->id);
    // Three devils carry mending, but it is offered once. The stormbird that learns isn't in the
    // list, so what it could pass on itself doesn't appear.
    EXPECT_THAT(offered, testing::ElementsAre(base->BD()->skl_learn_only, mending));
}

TEST_F(SkillLearning, CountsPointsByKindsWhateverTheTables) {
    const GameServer::Rules rules;
    const auto base = give(112), twin = give(112), peer = give(113), evolved = give(golem);  // grades from 36
    // With the rarities made equal, a difference in points can come from the kinds alone.
    evolved->rarity = base->rarity;
    const auto points = [&](const Learn::PointTables& tables, const GameServer::DevilPointer& material) {
        return Ways::SkillPoints::GetSkillPoint(tables, *base, *material);
    };
    // A twin is paid from the two numbers behind the list: with 10 and 10 it gives 13, with 10 and
    // 0 further down it gives 10, so the last number adds 3 here.
    EXPECT_EQ(points({{0, 0, 0, 0, 50}, 10, 10}, twin), 13);
    EXPECT_EQ(points({{0, 0, 0, 0, 50}, 10, 10}, peer), 50);
    EXPECT_EQ(points({{0, 0, 9, 0, 50}, 10, 10}, evolved), 0);
    // The list is shorter than the peer's grade asks for, so its last entry, 2, is taken. An empty
    // list gives 0 below.
    EXPECT_EQ(points({{1, 2}, 10, 10}, peer), 2);
    EXPECT_EQ(points({{}, 10, 0}, peer), 0);
    EXPECT_EQ(points({{}, 10, 0}, twin), 10);
}

// Broken off after its points, the lesson goes on with learning; without its pupil it begins anew on another day.
TEST_F(SkillLearning, KeepsThePointsOfALessonAndGivesThemOnce) {
    own->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_LEARN};
    const auto devils = ask<Learn::LearnPointGetRequest>()->tut_ingr_devils;
    // Learning has no lesson yet, because the pupil hasn't been given its points.
    EXPECT_FALSE(ask<Learn::LearnRequest>()->igt);
    ask<Learn::LearnPointGetExecRequest>(devils[0], Array<int64_t>{devils[1]}, Array<int>(), Array<int>());
    const int points = GameServer::findDevil(*own, devils[0])->spt;
    EXPECT_GT(points, 0);
    EXPECT_FALSE(ask<Learn::LearnPointGetRequest>()->igt);
    // Asking again must not hand out the lesson's points a second time.
    EXPECT_EQ(GameServer::findDevil(*own, devils[0])->spt, points);
    const auto second = ask<Learn::LearnRequest>();
    EXPECT_EQ(second->tut_ingr_devils[0], devils[0]);
    EXPECT_THAT(second->lent_devils, testing::ElementsAre(second->tut_ingr_devils[1])) << "the pupil is the player's";
    own->parties[1]->devils.entries()[0] = devils[0];
    own->parties[1]->is_gd = true;
    EXPECT_FALSE(ask<Learn::LearnRequest>()->igt) << "it can't learn in the dungeon";

    GameServer::removeDevil(*own, devils[0]);
    nextDay();
    EXPECT_TRUE(ask<Learn::LearnPointGetRequest>()->igt);
}

TEST_F(SkillLearning, SpendsInALessonNoPointsThatThePlayerHasGiven) {
    own->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_LEARN};
    // Gives the pupil a material and tells whether the learning lesson then follows.
    const auto feed = [&](int64_t pupil, int64_t material) {
        ask<Learn::LearnPointGetExecRequest>(pupil, Array<int64_t>{material}, Array<int>(), Array<int>());
        EXPECT_GT(GameServer::findDevil(*own, pupil)->spt, 0);
        return ask<Learn::LearnRequest>()->igt != nullptr;
    };
    const int64_t pupil = ask<Learn::LearnPointGetRequest>()->tut_ingr_devils[0];
    EXPECT_FALSE(feed(pupil, give(golem)->uniq)) << "as many as the lesson would";
    nextDay();
    const auto again = ask<Learn::LearnPointGetRequest>();
    ASSERT_TRUE(again->igt);
    EXPECT_NE(again->tut_ingr_devils[0], pupil);
    // Fed with the lesson's own material the pupil goes on to learn; one more golem from the
    // player mixes in other points, and the lesson is withheld again.
    EXPECT_TRUE(feed(again->tut_ingr_devils[0], again->tut_ingr_devils[1]));
    EXPECT_FALSE(feed(again->tut_ingr_devils[0], give(golem)->uniq));
}

}  // namespace
}  // namespace Ashgrove::Http
