/*
 * Builds small scenes from XML and checks what the effect components do to nodes and particles:
 * scaling, drawing order, seeking a target, placing prefabs, and appearing late or not at all.
 * Each scene goes through make(), which also steps the world once, so the components have already
 * run for 0.1 seconds when a test looks. The graphics quality is shared by all tests, and the
 * fixture sets it to High before and after each.
 */
#include "app/lists.h"
#include "engine/space/ParticleSystem.h"
#include "game/common/settings/graphics.h"
#include "tests/game/Interface.h"

using namespace engine;
using Quality = Ashgrove::Common::Context::GraphicsQualityLevel;

namespace {

struct EffectsTest : testing::Test {
    EffectsTest() {
        Ashgrove::listAll();
        Ashgrove::Common::Context::SetGraphicsQuality(Quality::High);
        // Only this one prefab can be found. Its own position of 9 up shows later whether a placed
        // copy kept it or not.
        Resources::mount([](std::string_view name) -> std::optional<std::string> {
            if (name == "Prefabs/Test/spark.xml") return "<node called='spark' pos='0,9,0'/>";
            return {};
        });
    }
    ~EffectsTest() override { Ashgrove::Common::Context::SetGraphicsQuality(Quality::High); }

    Ref<Node> make(const std::string& xml) {
        const auto made = Template::read("scene", xml)->create();
        world.step(0.1f);
        return made;
    }
    World world;
};

TEST_F(EffectsTest, GrowWithWhatPullsThemDown) {
    const auto effect = make("<node scale='1.5'><EffectScaler scale='2'/><particles gravity='0.5'/></node>");
    // The node's own scale is multiplied, 1.5 * 2 = 3, while gravity takes the scaler's factor
    // alone, 0.5 * 2 = 1.
    EXPECT_EQ(effect->localScale(), glm::vec3(3));
    EXPECT_EQ(effect->below<ParticleSystem>().front()->gravity, 1);
}

TEST_F(EffectsTest, LieOverOthersByTheirOrder) {
    const auto effect = make("<node><particles><OrderInLayer sortingOrder='7'/></particles></node>");
    EXPECT_EQ(effect->below<ParticleSystem>().front()->sortingOrder(), 7);
}

TEST_F(EffectsTest, FlyToTheirTargetFasterAndFaster) {
    // The particle starts at speed 0, so what it gains comes from the pull towards the core above
    // it.
    const auto effect = make(R"(<node><node called="core" pos="0,5,0"/>
        <particles rate="0" bursts="0 1" speed="0" shape="point"><ParticleSeekOptimized target="core"/></particles></node>)");
    Particle& one = effect->below<ParticleSystem>().front()->particles().front();
    const float before = one.velocity.y;
    world.step(0.1f);
    // A gain of 1 in a step of 0.1 seconds means an acceleration of 10.
    EXPECT_NEAR(one.velocity.y - before, 1, 0.001f);
}

TEST_F(EffectsTest, ArePutWhereTheSceneSays) {
    const auto here = make(R"(<node pos="1,0,0"><node pos="0,2,0" rotate="0,90,0">
        <InstantiatePrefab Prefab="Prefabs/Test/spark, , Prefabs/Test/spark" offsetPosition="0,1,0"/></node></node>)")
                          ->child(0);
    // The empty name between the commas is passed over, so three entries give two children.
    ASSERT_EQ(here->childCount(), 2);
    // The prefab's own position is dropped: 2 from the node and 1 from the offset give 3, and the
    // turn about y leaves the height alone.
    EXPECT_EQ(here->child(1)->position(), glm::vec3(1, 3, 0));
    const auto free = make(R"(<node><InstantiatePrefab Prefab="Prefabs/Test/spark" resetLocalTransform="false"
        randomizePosition="true" randomRange="1,2" setActive="false"/></node>)")
                          ->child(0);
    EXPECT_FALSE(free->isActive());
    // Here the prefab keeps its own 9, and the random 1 to 2 is added to it.
    EXPECT_GE(free->position().y, 10);
    EXPECT_LE(free->position().y, 11);
    make(R"(<node pos="1,1,1"><InstantiatePrefab Prefab="Prefabs/Test/spark" root="ignoreRoot"/></node>)");
    // With ignoreRoot the copy becomes a root of the world, so the 1,1,1 of the node that made it
    // does not move it.
    EXPECT_EQ(world.roots().back()->position(), glm::vec3(0, 9, 0));
}

TEST_F(EffectsTest, ComeLateOrNotAtAllInASimplePicture) {
    const std::string late = R"(<node><node view="SetActiveAfterWaitForSeconds" seconds="0.5">
        <node called="smoke" name="activeObject[0]"/></node>
        <node view="OmitBySetting"><node called="few" name="mid[0]"/><node called="many" name="low[0]"/></node></node>)";
    const auto seen = [&](const Ref<Node>& scene) {
        std::string seen;
        for (const char* name : {"smoke", "few", "many"})
            if (scene->findBelow(name)->isActive()) seen += std::string(name) + " ";
        return seen;
    };
    const auto rich = make(late);
    EXPECT_EQ(seen(rich), "few many ");
    for (int i = 0; i < 6; ++i) world.step(0.1f);
    // 0.1 seconds in make() and six more steps come to 0.7, past the 0.5 that the smoke waits for.
    EXPECT_EQ(seen(rich), "smoke few many ");
    Ashgrove::Common::Context::SetGraphicsQuality(Quality::Normal);
    // Normal leaves out the mid list only; Low leaves out the low list too.
    EXPECT_EQ(seen(make(late)), "many ");
    Ashgrove::Common::Context::SetGraphicsQuality(Quality::Low);
    const auto simple = make(late);
    for (int i = 0; i < 9; ++i) world.step(0.1f);
    // After a full second the smoke is still missing, so at Low it never comes, rather than late.
    EXPECT_EQ(seen(simple), "");
}

}  // namespace
