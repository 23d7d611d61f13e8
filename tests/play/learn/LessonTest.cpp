#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/http/define/Tutorial.h"
#include "tests/play/learn/SkillJourney.h"

namespace tests {
namespace {

using Ashgrove::Game::Drama::ViewOnDrama;
using Ashgrove::Server::Define::Tutorial::INGAME_BUILDUP_LEARN;
using Ashgrove::Server::Define::Tutorial::INGAME_SKILL_LEARN_MULTI;

struct SkillLesson : SkillJourney {
    // Taps all that the stories may be pointing at, and beside it, until this has happened.
    void obeyUntil(const std::function<bool()>& happened) {
        for (int taps = 0; player().waitUntil([&] { return happened() || ViewOnDrama::GetInstance(); }) && !happened();
             ++taps) {
            ASSERT_LT(taps, 300) << player().screen();
            player().wait(0.3f);
            if (!ViewOnDrama::GetInstance()) continue;
            const auto target = engine::World::current().findByTag("tutorial_tgt_node_" + std::to_string(taps % 4));
            player().touch(target ? target->above<engine::Canvas>()->toScreen(target->position()) : glm::vec2(10, 600));
            player().lift();
        }
        ASSERT_TRUE(happened()) << player().screen();
    }
    void obeyUpTo(const std::string& scene) {
        obeyUntil([&] { return phone->scene() == scene; });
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
    obeyUntil([&] { return hasSeen(INGAME_BUILDUP_LEARN); });

    ASSERT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(own->devils[devils]->skl[4]->id, curse);
    EXPECT_FALSE(hasSeen(INGAME_SKILL_LEARN_MULTI));
}

TEST_F(SkillLesson, GoesOnWithLearningForAPlayerWhoLeftAfterThePoints) {
    own->pendingTutorials = {INGAME_BUILDUP_LEARN};
    begin("SkillPoint");
    obeyUpTo("SkillPoint.SkillPointResult");
    const size_t devils = own->devils.size();

    begin("Buildup");
    player().tap(text("buildup_btn_3"));
    obeyUpTo("Learn.Confirm");
    EXPECT_EQ(own->devils.size(), devils);
}

TEST_F(SkillLesson, OpensTheHubAfterAJumpToThePoints) {
    own->pendingTutorials = {INGAME_BUILDUP_LEARN};
    begin("SkillPoint");
    obeyUpTo("Learn");
}

TEST_F(SkillLesson, ExplainsRankUpsOnce) {
    own->pendingTutorials = {INGAME_SKILL_LEARN_MULTI};
    begin("Learn");
    obeyUntil([&] { return player().sees("閉じる"); });
    picture("learn_lesson");
    player().tap("閉じる");
    EXPECT_TRUE(player().waitUntil([&] { return hasSeen(INGAME_SKILL_LEARN_MULTI); })) << player().screen();
    player().tap(iconOf(own->devils[23]));
    player().find(text("learn_info_2"));
}

}  // namespace
}  // namespace tests
