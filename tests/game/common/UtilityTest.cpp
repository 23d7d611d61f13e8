/*
 * Covers small helpers one by one: searching and reparenting nodes, mapping a camera's view to the
 * screen, swapping materials for a fade, showing a player's name, polling for taps, and a spline.
 * The tests that need nodes share a fixture whose only member is the world they live in. The
 * spline is plain arithmetic and does without it.
 */
#include <gmock/gmock.h>

#include "engine/space/Camera.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/RenderTexture.h"
#include "engine/world/World.h"
#include "game/battle/hud/parts/PlayerInfo.h"
#include "game/common/animation/Spline.h"
#include "game/common/touch/TouchPolling.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/http/user/records.h"
#include "tests/support/Player.h"
#include "tests/support/Sheet.h"

using namespace Ashgrove::Utility;
using engine::Node;
using engine::Ref;

namespace {

struct UtilityTest : testing::Test {
    engine::World world;
};

TEST_F(UtilityTest, FindsTheNearestOfAName) {
    const auto root = Node::create("eye");
    const auto first = Node::create("head", root);
    Node::create("eye", Node::create("skull", first));
    // The root bears the name itself but isn't an answer; the search covers only what lies below
    // it.
    EXPECT_EQ(ObjectUtil::findChildNodeByName(*root, "eye")->path(), "eye/head/skull/eye");
    const auto near = Node::create("eye", root);
    // Created later, yet it wins, since depth decides and not the order of creation.
    EXPECT_EQ(ObjectUtil::findChildNodeByName(*root, "eye"), near);
    EXPECT_FALSE(ObjectUtil::findChildNodeByName(*root, "tail"));
}

TEST_F(UtilityTest, PutsThingsInTheMiddleOfTheirNewParent) {
    const auto parent = Node::create("parent"), thing = Node::create("thing");
    parent->makeRect().setSizeDelta({300, 200});
    // Stretched anchors make the size follow the parent. The offset and the scale set below must
    // both be gone afterwards, or the thing would sit beside the middle at twice its size.
    thing->makeRect().setAnchors({0, 0}, {1, 1});
    thing->setLocalScale({2, 2, 2});
    thing->rect()->setAnchoredPosition({40, 40});
    ObjectUtil::setParentIdentify(*thing, parent);
    EXPECT_EQ(thing->rect()->size(), glm::vec2(300, 200));
    EXPECT_EQ(thing->position(), parent->position());
    EXPECT_EQ(thing->localScale(), glm::vec3(1));
}

TEST_F(UtilityTest, KnowsWhereOnTheScreenACameraSeesThings) {
    const auto camera = Node::create("camera")->add<engine::Camera>();
    camera->target = std::make_shared<engine::RenderTexture>(320, 568);  // shown at twice its size
    // The middle of the texture is (160, 284), and twice that is (320, 568). The third number
    // stays the distance from the camera.
    EXPECT_EQ(ObjectUtil::worldToScreenPoint(*camera, {0, 0, 7}), glm::vec3(320, 568, 7));
}

TEST_F(UtilityTest, GivesFadedFiguresTheirOwnLooksBack) {
    const auto figure = Node::create("figure")->add<engine::MeshRenderer>();
    for (const char* shader : {"standard", "glow"})
        figure->materials.push_back(std::make_shared<engine::Material>(shader));
    figure->materials[0]->queue = 3000;
    const std::vector<Ref<engine::MeshRenderer>> all{figure};
    // Returns the looks from before, which the caller must keep for restoreMaterials.
    const auto before = ObjectUtil::setMaterials(all, ObjectUtil::BlendMode::Fade);
    ObjectUtil::setColor(all, {1, 1, 1, 0.5f});
    EXPECT_EQ(figure->materials[0]->get<float>("_DstBlend"), 10);
    EXPECT_EQ(figure->materials[0]->queue, 2470);
    // Only the "standard" material gets a new place in the queue; "glow" keeps -1.
    EXPECT_EQ(figure->materials[1]->queue, -1);
    ObjectUtil::restoreMaterials(all, before);
    EXPECT_EQ(figure->materials[0]->queue, 3000);
    // The color set during the fade must not stick to the original materials.
    EXPECT_TRUE(figure->materials[1]->properties().empty());
}

TEST_F(UtilityTest, SaysWhoAPlayerIs) {
    const tests::Sheet sheet;
    PlayerInfo banner;
    banner.textName_ = sheet.text("name", "", {0, 0}, {200, 40});
    banner.textLevel_ = sheet.text("level", "", {0, 40}, {200, 40});
    banner.iconSummoner_ = sheet.node("icon", {0, 80}, {80, 80})->add<engine::RawImage>();
    Ashgrove::Http::User::SCUser user;
    // A name that looks like markup must be shown letter by letter: it takes up width, but doesn't
    // blow up the line's height.
    user.name = "<size=300>";
    user.lv = 12;
    banner.set(user);
    EXPECT_EQ(banner.textLevel_->text(), "12");
    EXPECT_LT(banner.textName_->preferredHeight(), 40);
    EXPECT_GT(banner.textName_->preferredWidth(), 40);
    EXPECT_FALSE(banner.iconSummoner_->node().isActive());  // a summoner that nobody knows
}

TEST_F(UtilityTest, HearsATapAnywhere) {
    Node::create("touch")->add<ZORNFW::Touch::Manager>();
    tests::Player player;
    TouchPolling polling;
    polling.begin();
    player.wait(0.1f);
    EXPECT_FALSE(polling.IsTouched());
    player.touch({30, 40});
    // The finger is gone before anyone asks, so the tap has to be remembered rather than read from
    // the current state. Calling end forgets it.
    player.lift();
    EXPECT_TRUE(polling.IsTouched());
    polling.end();
    EXPECT_FALSE(polling.IsTouched());
}

TEST(SplineTest, RunsSmoothlyThroughItsPoints) {
    const Spline hill({{0, 0}, {1, 1}, {2, 0}});
    // Counts the stretches between the points, not the distance; GetPoint takes its position on
    // the same scale and stops at both ends.
    EXPECT_EQ(hill.Length(), 2);
    EXPECT_EQ(hill.GetPoint(1), glm::vec2(1, 1));
    // With no curvature at the ends, the first stretch is y = 1.5t - 0.5t³, so t = 0.5 gives 0.75
    // - 0.0625 = 0.6875. A straight line would give 0.5.
    EXPECT_EQ(hill.GetPoint(0.5f), glm::vec2(0.5f, 0.6875f));
    EXPECT_EQ(hill.GetPoint(-1), glm::vec2(0, 0));
    EXPECT_EQ(hill.GetPoint(9), glm::vec2(2, 0));
    // A single point has no stretch, and two points give a straight line.
    EXPECT_EQ(Spline({{3, 4}}).GetPoint(1), glm::vec2(3, 4));
    EXPECT_EQ(Spline({{0, 0}, {4, 2}}).GetPoint(0.25f), glm::vec2(1, 0.5f));
}

}  // namespace
