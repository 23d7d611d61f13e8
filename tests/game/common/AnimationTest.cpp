/*
 * Steps a small world in tenths of a second and checks what animation components have done by
 * then: numbers that count, nodes that follow others, idle rounds, sparks timed to motions and
 * cells laid out on a grid. Most scenes are built from XML strings, and the cells come from a
 * prefab that the fixture mounts in memory. The last test needs rendered pixels instead and
 * therefore runs a whole interface.
 */
#include <gmock/gmock.h>

#include "app/lists.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/base/angles.h"
#include "engine/space/ParticleSystem.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "game/common/animation/CountUp.h"
#include "game/common/animation/EventReceiverSet.h"
#include "game/common/animation/constraints.h"
#include "game/common/ui/PartsLocator.h"
#include "game/common/ui/WipePartsEmitter.h"
#include "game/features/devil/DevilIdleBehaviour.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common;
using engine::Node;
using engine::Ref;
using testing::ElementsAre;

namespace {

struct AnimationTest : testing::Test {
    AnimationTest() {
        // Answers for a single path and has nothing for others. The clip "show" serves the grid
        // test, while "entry" and "out" send event 0 at their end, for the wipe that has to learn
        // when its cells have finished.
        engine::Resources::mount([](std::string_view name) -> std::optional<std::string> {
            if (name != "Prefabs/Test/cell.xml") return {};
            return R"(<group size="10"><EventReceiver/><animator>
                <clip name="show" time="1" alpha="0>1"/><clip trigger="entry" time="0.1" alpha="0>1" event="0@end"/>
                <clip trigger="out" time="0.1" alpha="1>0" event="0@end"/></animator></group>)";
        });
        engine::Template::forgetAll();
        Ashgrove::listAll();
    }
    static Ref<Node> read(const std::string& xml) { return engine::Template::read("test", xml)->create(); }
    void step(float seconds) {
        // Takes whole frames of 0.1 s, so step(1) makes ten. The limit lies a little above zero
        // because repeated subtraction can leave a tiny remainder, which would otherwise cost an
        // extra frame.
        for (; seconds > 0.001f; seconds -= 0.1f) world.step(0.1f);
    }
    static std::vector<glm::vec2> places(const Ref<Node>& root) {
        std::vector<glm::vec2> places;
        for (const auto& child : root->children()) places.emplace_back(child->localPosition());
        return places;
    }
    using V = glm::vec2;

    engine::World world;
};

TEST_F(AnimationTest, CountsUpAndDown) {
    const auto count = Node::create("count")->add<CountUp>();
    std::vector<int> shown, ended;
    count->Setup(
        10, 3, 0.5f, [&](int now) { shown.push_back(now); }, [&](int now) { ended.push_back(now); });
    step(1);
    // The way from 10 to 3 takes five frames of 1.4 each: 8.6, 7.2, 5.8, 4.4 and 3, shown here as
    // 9, 8, 6, 5 and 3. The 10 is the starting value.
    EXPECT_THAT(shown, ElementsAre(10, 9, 8, 6, 5, 3));
    EXPECT_THAT(ended, ElementsAre(3));
    shown.clear();
    // The target lies close to the limit of int, so careless arithmetic on the difference would
    // overflow.
    count->SetTarget(2'000'000'000);
    step(0.3f);
    count->SetTarget(0);
    step(1);
    // Three frames went towards the first target and five towards zero. The first target was given
    // up on the way, so only the second one adds to the ended counts.
    EXPECT_THAT(shown.size(), 8);
    EXPECT_EQ(shown.back(), 0);
    EXPECT_EQ(ended.size(), 2);
}

TEST_F(AnimationTest, FollowsAnother) {
    const Ref<Node> target = Node::create("target"), follower = Node::create("follower");
    target->setPosition({1, 2, 3});
    target->setRotation(engine::fromDegrees({10, 30, 0}));
    const auto point = follower->add<Animation::PointConstraint>();
    point->target = target;
    point->axisX = false;
    const auto orient = follower->add<Animation::OrientConstraint>();
    orient->target = target;
    // Only the y axis is followed: 30 degrees of the target and 90 of the offset make 120, while
    // its 10 degrees about x are left out.
    orient->axisX = orient->axisZ = false;
    orient->offsetRotation = {0, 90, 0};
    step(0.2f);
    EXPECT_LT(glm::distance(follower->position(), {0, 2, 3}), 0.001f);
    EXPECT_LT(glm::distance(engine::toDegrees(follower->rotation()), {0, 120, 0}), 0.01f);

    const Ref<Node> eye = Node::create("eye");
    eye->add<Animation::AimConstraint>()->target = target;
    step(0.2f);
    // The eye stands at the origin, so the direction to the target is simply the target's
    // normalized position.
    const glm::vec3 sight = eye->rotation() * glm::vec3(0, 0, 1);
    EXPECT_LT(glm::distance(sight, glm::normalize(target->position())), 0.001f);
}

TEST_F(AnimationTest, StandsForSomeRoundsBeforeItMoves) {
    // Plays 160 frames, or 16 s, and writes down the first letter of the state in each: i for
    // idle, s for stretch. The string makes two runs easy to compare.
    const auto rounds = [&](int seed) {
        const Ref<Node> devil = read(R"(<node><DevilIdleBehaviour/><animator><clip name="idle" time="1" loop="true"/>
            <clip name="stretch" from="idle" if="IdleSeparator" time="0.5" then="idle"/></animator></node>)");
        devil->get<Animation::DevilIdleBehaviour>()->InitLoopTimeArray(seed);
        std::string states;
        for (int i = 0; i < 160; ++i) {
            world.step(0.1f);
            states += devil->get<engine::Animator>()->state().front();
        }
        devil->destroy();
        return states;
    };
    const std::string first = rounds(3);
    EXPECT_EQ(rounds(3), first);
    EXPECT_NE(rounds(4), first);
    // After a stretch come at least ten idle frames, which is one full round of the 1 s clip.
    EXPECT_THAT(first, testing::HasSubstr("siiiiiiiiii"));
}

TEST_F(AnimationTest, LetsSparksFlyInADevilsMotions) {
    // Each entry names a state, a time and an effect. The attack clip lasts 1 s, so its 0.5 falls
    // between the checks at 0.4 s and 0.7 s. The whole test takes 5.4 s, too short for the 9 of
    // the idle entry.
    const Ref<Node> devil = read(R"(<node><DevilAttributes effectTimmings="idle 9 sparks, attack 0.5 sparks"/>
        <node called="model"><DevilEffectPlayBehaviour/><animator><clip name="idle" time="1" loop="true"/>
            <clip trigger="Attack" name="attack" time="1" then="idle"/></animator>
        <particles called="sparks" playsAtOnce="false" loop="false" time="0.1" life="0.1" rate="100"/></node></node>)");
    const auto sparks = devil->findBelow("sparks")->get<engine::ParticleSystem>();
    // The second attack shows that the effect is released again for each new motion.
    for (int attack = 0; attack < 2; ++attack) {
        devil->find("model")->get<engine::Animator>()->trigger("Attack");
        step(0.4f);
        EXPECT_FALSE(sparks->isPlaying());
        step(0.3f);
        EXPECT_TRUE(sparks->isPlaying());
        step(2);
        EXPECT_FALSE(sparks->isPlaying());
    }
}

TEST_F(AnimationTest, LaysPartsOutOnAGrid) {
    // Despite their names, rowMax='3' is the number of cells in a row and colMax='2' the number of
    // rows, as the expected places show.
    const auto make = [](const std::string& values) {
        return read(
            "<canvas><PartsLocator parts='Prefabs/Test/cell' partsRoot='root' animName='show' move='10,0,0' "
            "rowHeight='20' rowMax='3' colMax='2' emitterRoop='0' " +
            values + "/><group called='root'/></canvas>");
    };
    const auto root = [](const Ref<Node>& node) { return node->find("root"); };

    const Ref<Node> all = make("delayTime='0' remove='false'");
    step(0.2f);
    EXPECT_THAT(places(root(all)), ElementsAre(V(0, 0), V(10, 0), V(20, 0), V(0, 20), V(10, 20), V(20, 20)));
    step(0.4f);
    EXPECT_TRUE(all->get<UI::PartsLocator>()->IsDone());

    // The skipped 1.1 s count as already passed. Cells are due at 0, 0.5, 1, 1.5 s and so on, so
    // at 1.1 + 0.2 = 1.3 s there are three and at 1.9 s four. The last comes at 2.5 s and lives
    // for 2 s, so by 5.9 s none is left.
    const Ref<Node> few = make("animTime='2' delayTime='0.5' skipTime='1.1'");
    step(0.2f);
    EXPECT_EQ(root(few)->childCount(), 3);
    step(0.6f);
    EXPECT_THAT(places(root(few)), ElementsAre(V(0, 0), V(10, 0), V(20, 0), V(0, 20)));
    step(4);
    EXPECT_EQ(root(few)->childCount(), 0);
    EXPECT_TRUE(few->get<UI::PartsLocator>()->IsDone());

    const Ref<Node> quick = make("animTime='9' delayTime='0.07'");
    // By 0.3 s the cells due at 0, 0.07, 0.14, 0.21 and 0.28 s have to be there, although only
    // three frames have passed.
    step(0.3f);
    EXPECT_EQ(root(quick)->childCount(), 5) << "those that fall between two frames come with the next";
}

TEST_F(AnimationTest, WipesTheScreenWithCells) {
    const Ref<Node> node =
        read(R"(<canvas><WipePartsEmitter cell="Prefabs/Test/cell" cellsParent="root" cellSize="10,10,0"
        moveOffset="10,0,0" nextRowOffset="10" cellCount="2,3" useFripfrop="true" emissionCount="2" emissionInterval="0.2"/>
        <group called="root"/></canvas>)");
    const auto wipe = node->get<UI::WipePartsEmitter>();
    int ends = 0;
    wipe->onEnd = [&] { ++ends; };
    // Each turn ends twice, once for the entry and once for the way out, hence the step of 2. The
    // second turn shows that the emitter can be used again.
    for (int turn = 1; turn < 4; turn += 2) {
        wipe->Entry();
        step(0.4f);
        // Six cells come in pairs 0.2 s apart and the last pair still has to play its 0.1 s clip,
        // so the entry can't be over after 0.4 s.
        EXPECT_EQ(ends, turn - 1);
        step(0.6f);
        EXPECT_EQ(ends, turn);
        wipe->Out();
        step(0.5f);
        EXPECT_EQ(ends, turn + 1);
    }
    // Every second row is shifted by half a cell, and two turns leave six cells, not twelve.
    EXPECT_THAT(places(node->find("root")), ElementsAre(V(0, 0), V(10, 0), V(-5, 10), V(5, 10), V(0, 20), V(10, 20)));
}

TEST(GlitchTest, TearsAPicture) {
    tests::Interface interface;
    const auto picture = [&](const std::string& values) {
        const Ref<Node> node = engine::Template::read("test",
                                                      "<canvas><image size='300' sprite='ui/icons/devil'>"
                                                      "<GlitchAnimationScript " +
                                                          values + "/></image></canvas>")
                                   ->create();
        interface.player.wait(0.1f);
        interface.player.keepPicture("glitch");
        node->destroy();
        return interface.application.picture()->pixels();
    };
    // Compares the default values with strong ones, which proves that the values reach the picture
    // but not how it looks.
    EXPECT_NE(picture(""), picture("pixelGlitchInt='0.2' pixelGlitchAnim='3' colorPhaseInt='0.02' scanline='0.5'"));
}

}  // namespace
