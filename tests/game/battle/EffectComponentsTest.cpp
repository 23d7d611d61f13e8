#include <gtest/gtest.h>

#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/World.h"
#include "game/battle/view/EffectDeathResurrect.h"
#include "game/battle/view/EffectSummon.h"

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
        for (int i = 0; i < 5; ++i) world.step(0.1f);
        EXPECT_NEAR(devil->localScale().y, 0.75f, 0.5f);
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
    death->UpdateMaterial(0.25f);
    EXPECT_FLOAT_EQ(shown->materials[0]->get<float>("_Fade"), 0.75f);
    EXPECT_EQ(own->shader(), "standard");
    death->RestoreMaterials();
    EXPECT_EQ(shown->materials[0], own);
}

}  // namespace
