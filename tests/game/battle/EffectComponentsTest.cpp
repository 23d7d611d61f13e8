/*
 * Checks the battle's visual components one by one in small worlds, without a battle around them.
 * A component is added to a node, driven by world.step or by direct calls, and then judged by what
 * it leaves on other nodes: their scale, their materials or their existence.
 */
#include <gtest/gtest.h>

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/World.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"
#include "game/battle/view/GatekeeperStageDemo.h"
#include "game/battle/view/Sweeper.h"

using namespace Ashgrove::Scenes::Battle;
using engine::Node;

namespace {

TEST(EffectComponentsTest, LetDevilsComeAndGo) {
    engine::World world;
    for (const auto& [mode, before, after] :
         {std::tuple(EffectSummon::Mode::Normal, 0.0f, 1.5f), {EffectSummon::Mode::Reverse, 1.5f, 0.0f}}) {
        const auto devil = Node::create("devil"), effect = Node::create("effect");
        devil->setLocalScale(glm::vec3(1.5f));
        const auto summon = effect->add<EffectSummon>();
        summon->mode = mode;
        summon->SetTarget(devil);
        EXPECT_NEAR(devil->localScale().y, before, 0.01f);
        // Half a second brings the devil somewhere between the two ends; the wide tolerance
        // accepts 0.25 to 1.25 and so leaves the curve of the movement open.
        for (int i = 0; i < 5; ++i) world.step(0.1f);
        EXPECT_NEAR(devil->localScale().y, 0.75f, 0.5f);
        // Destroying the effect halfway must put the devil at its final scale, or it would stay
        // half grown.
        effect->destroyNow();  // earlier than it should
        EXPECT_NEAR(devil->localScale().y, after, 0.01f);
    }
}

TEST(EffectComponentsTest, GiveTheDeadTheirOwnSurfacesBack) {
    engine::World world;
    const auto shown = Node::create("devil")->add<engine::MeshRenderer>();
    const auto own = std::make_shared<engine::Material>("standard");
    shown->materials = {own};
    const auto death = Node::create("effect")->add<EffectDeathResurrect>();
    death->SetMaterials({shown});
    // The fade runs against the progress: 0.25 gives 1 - 0.25 = 0.75.
    death->UpdateMaterial(0.25f);
    EXPECT_FLOAT_EQ(shown->materials[0]->get<float>("_Fade"), 0.75f);
    EXPECT_EQ(own->shader(), "standard");
    death->RestoreMaterials();
    EXPECT_EQ(shown->materials[0], own);
}

TEST(EffectComponentsTest, ReplaceTheStagesLookAndSweepUpWhatIsLinked) {
    engine::World world;
    const auto stage = Node::create("stage"), gate = Node::create("gate", stage);
    const auto wall = Node::create("wall", stage)->add<engine::MeshRenderer>();
    wall->materials = {std::make_shared<engine::Material>("unlit")};
    const auto demo = gate->add<GatekeeperStageDemo>();
    // The two shader names are set through the field visitor; the constexpr test passes over
    // fields that aren't strings.
    engine::Fields::visit(*demo, [](std::string_view name, auto& field) {
        if constexpr (std::is_same_v<std::decay_t<decltype(field)>, std::string>)
            field = name == "source" ? "unlit" : "dimension";
    });
    demo->ReplaceMaterials(GatekeeperStageDemo::ReplaceMode::ToDestination);
    EXPECT_EQ(wall->materials[0]->shader(), "dimension");
    demo->ReplaceMaterials(GatekeeperStageDemo::ReplaceMode::ToSource);
    EXPECT_EQ(wall->materials[0]->shader(), "unlit");

    gate->add<Sweeper>()->Init(&wall->node());
    gate->destroyNow();
    // The linked wall is checked after a step, since it need not vanish at once.
    world.step(0.1f);
    EXPECT_FALSE(wall);
}

}  // namespace
