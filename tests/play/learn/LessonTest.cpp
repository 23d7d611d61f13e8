/*
 * Follows the lessons on learning as a player does who taps whatever the spotlight shows. Each
 * test puts lessons into own->pendingTutorials and opens a scene, and most then let obeyUpTo lead
 * from scene to scene. A lesson counts as seen once the server has dropped it from the pending
 * ones, which can be later than the scene it leads to.
 */
#include "game/http/define/Tutorial.h"
#include "server/growth.h"
#include "tests/play/learn/SkillJourney.h"

namespace tests {
namespace {

using Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_LEARN;
using Ashgrove::Server::Define::Tutorial::INGAME_SKILL_LEARN_MULTI;

// Adds two helpers to the journey. obeyUpTo ends in a fatal assertion, which leaves just the
// helper, so a caller that must stop has to wrap it in ASSERT_NO_FATAL_FAILURE. hasSeen is also
// true for a lesson that was not pending at all.
struct SkillLesson : SkillJourney {
    void obeyUpTo(const std::string& scene) {
        followUntil(player(), [&] { return phone->scene() == scene; });
    }
    bool hasSeen(int tutorial) const { return !own->pendingTutorials.contains(tutorial); }
};

TEST_F(SkillLesson, LeadsFromTheHubOverThePointsToANewSkill) {
    own->pendingTutorials = {INGAME_BUILDUP_LEARN, INGAME_SKILL_LEARN_MULTI};
    const size_t devils = own->devils.size();
    begin("Buildup");
    player().tap(text("buildup_btn_3"));
    for (const char* scene : {"SkillPoint", "SkillPoint.SkillPointResult", "Buildup", "Learn", "Learn.LearnResult"})
        ASSERT_NO_FATAL_FAILURE(obeyUpTo(scene)) << scene;
    // The lesson goes on behind the result, so reaching that scene does not yet mean that it is
    // over.
    followUntil(player(), [&] { return hasSeen(INGAME_BUILDUP_LEARN); });

    ASSERT_EQ(own->devils.size(), devils + 1);
    // The old size is the index of the first devil added, here the pupil that the player may keep.
    EXPECT_EQ(own->devils[devils]->skl[4]->id, curse);
    EXPECT_FALSE(hasSeen(INGAME_SKILL_LEARN_MULTI));
}

TEST_F(SkillLesson, GoesOnWithLearningForAPlayerWhoLeftAfterThePoints) {
    own->pendingTutorials = {INGAME_BUILDUP_LEARN};
    own->devilRoom = 200;
    begin("SkillPoint");
    obeyUpTo("SkillPoint.SkillPointResult");
    const int64_t pupil = GameServer::practiceDevils(*own, INGAME_BUILDUP_LEARN)[0];
    // Noted after the feeding and compared once Learn is reached: a lesson taken up again must not
    // hand out the points twice.
    const int points = GameServer::findDevil(*own, pupil)->spt;
    const auto treasure = give(emberling);  // which could teach the skill, too
    // Adds 39 devils, kinds 102 to 140, among which the spotlight still has to find the pupil.
    for (int kind = 102; kind <= 140; ++kind) give(kind);
    const size_t devils = own->devils.size();

    begin("Buildup");
    player().tap(text("buildup_btn_3"));
    obeyUpTo("Learn");
    EXPECT_EQ(GameServer::findDevil(*own, pupil)->spt, points);
    EXPECT_TRUE(isShown(player(), iconOf(pupil)));
    obeyUpTo("Learn.LearnResult");
    // Nothing of the player's own was used up: the number is the same, and the emberling that
    // could have served as material is still there.
    EXPECT_EQ(own->devils.size(), devils);
    EXPECT_TRUE(GameServer::findDevil(*own, treasure->uniq));
}

TEST_F(SkillLesson, OpensTheHubAfterAJumpToThePoints) {
    own->pendingTutorials = {INGAME_BUILDUP_LEARN};
    begin("SkillPoint");
    obeyUpTo("Learn");
}

TEST_F(SkillLesson, NoneBeginsThatIsTaughtElsewhere) {
    own->pendingTutorials = {312};  // in the shop
    // This reply offers lesson 312 to the Learn scene, which must leave it alone and keep its back
    // button open to a tap.
    server.expect(
        {.url = "Learn.do", .text = R"({"res_code":0,"stock":[],"devil_max":50,"igt":{"id":312,"prfx":"igt/312/"}})"});
    begin("Learn");
    player().tap("btn_back");
}

TEST_F(SkillLesson, ExplainsRankUpsOnce) {
    own->pendingTutorials = {INGAME_SKILL_LEARN_MULTI};
    begin("Learn");
    followUntil(player(), [&] { return player().sees(text("common_close")); });
    picture("learn_lesson");
    player().tap(text("common_close"));
    // The server hears of the closed note a little later, hence the wait instead of a plain check.
    EXPECT_TRUE(player().waitUntil([&] { return hasSeen(INGAME_SKILL_LEARN_MULTI); })) << player().screen();
    player().tap(iconOf(own->devils[23]));
    player().find(text("learn_info_2"));
}

}  // namespace
}  // namespace tests
