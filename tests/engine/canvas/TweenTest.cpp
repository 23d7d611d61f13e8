#include "engine/canvas/Tween.h"

#include <gmock/gmock.h>

#include "engine/world/World.h"

using namespace engine;

namespace {

TEST(CurveTest, RunsThroughItsKeysByTheirSlopes) {
    const Curve eased({{0, 0, 0, 0}, {1, 1, 2, 2}});
    EXPECT_FLOAT_EQ(eased.at(0.5f), 0.25f);
    EXPECT_FLOAT_EQ(eased.at(-1), 0);
    EXPECT_FLOAT_EQ(eased.at(9), 1);
    const auto steps = Curve::parse("0 1 0 inf, 1 5 0 0");
    ASSERT_TRUE(steps);
    EXPECT_FLOAT_EQ(steps->at(0.99f), 1);
    EXPECT_FLOAT_EQ(steps->at(1), 5);
    EXPECT_FLOAT_EQ(Curve::parse("0 0, 1 1, 2 2")->at(1.5f), 1.5f);
    for (const char* wrong : {"", "sideways", "0", "1 0, 0 1", "0 0 1"}) EXPECT_FALSE(Curve::parse(wrong)) << wrong;
}

TEST(TweenTest, MovesAfterItsDelayAndSaysWhenItIsOver) {
    World world;
    const auto node = Node::create("a");
    node->makeRect().setAnchoredPosition({10, 0});
    const auto tween = PositionTween::begin(*node, 1, {20, 0, 0}, 0.5f);
    int finished = 0;
    tween->onFinished.add([&] { ++finished; });
    for (const float x : {10.0f, 10.0f, 10.0f, 12.5f, 15.0f}) {
        EXPECT_FLOAT_EQ(node->rect()->anchoredPosition().x, x);
        world.step(0.25f);
    }
    EXPECT_EQ(finished, 0);
    world.step(0.3f);
    world.step(0.3f);
    EXPECT_FLOAT_EQ(node->rect()->anchoredPosition().x, 20);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(tween->isEnabled());

    world.setTimeScale(0);
    PositionTween::begin(*node, 0.1f, {0, 0, 0})->realTime = true;
    world.step(0.2f);
    EXPECT_FLOAT_EQ(node->rect()->anchoredPosition().x, 0);
    EXPECT_EQ(finished, 1);
}

}  // namespace
