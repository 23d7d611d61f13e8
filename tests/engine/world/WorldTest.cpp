/*
 * Checks the life of nodes and components without a window: the order of their steps, errors and
 * destruction inside a step, routines, parents and rectangles. Witness writes what happens to it
 * into one shared list, which the fixture empties, and frame() runs a single step of 0.1 seconds
 * and returns what was noted in it. Destruction asked for with destroy() happens at the end of
 * that step, which several tests rely on.
 */
#include "engine/world/World.h"

#include <gmock/gmock.h>

#include "engine/base/log.h"
#include "engine/world/waits.h"

using namespace engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> steps;

struct Witness : Component {
    void created() override { note("created"); }
    void started() override { note("started"); }
    void enabled() override { note("enabled"); }
    void disabled() override { note("disabled"); }
    void destroyed() override { note("destroyed"); }
    void update() override { note("update"); }
    void lateUpdate() override { note("late"); }
    void note(const std::string& step) { steps.push_back(node().name() + " " + step); }
};

struct WorldTest : testing::Test {
    WorldTest() { steps.clear(); }
    std::vector<std::string> frame() {
        steps.clear();
        world.step(0.1f);
        return steps;
    }
    World world;
};

TEST_F(WorldTest, CallsTheStepsOfALifeInOrder) {
    const auto parent = Node::create("a");
    parent->add<Witness>();
    const auto child = Node::create("b", parent);
    // Switched off before the component is added, so created() and enabled() wait until the node
    // is first switched on.
    child->setActive(false);
    child->add<Witness>();
    EXPECT_THAT(steps, ElementsAre("a created", "a enabled"));
    EXPECT_THAT(frame(), ElementsAre("a started", "a update", "a late"));

    steps.clear();
    child->setActive(true);
    EXPECT_THAT(steps, ElementsAre("b created", "b enabled"));
    // Updates run for the whole tree before the first late update, and a start comes before both.
    EXPECT_THAT(frame(), ElementsAre("b started", "a update", "b update", "a late", "b late"));

    steps.clear();
    parent->destroy();
    EXPECT_TRUE(parent);
    EXPECT_TRUE(steps.empty());
    // The two still live through the whole frame. They are disabled from the parent down, but
    // destroyed from the child up.
    EXPECT_THAT(frame(), ElementsAre("a update", "b update", "a late", "b late", "a disabled", "b disabled",
                                     "b destroyed", "a destroyed"));
    EXPECT_FALSE(parent);
    EXPECT_THROW(child->name(), NoObject);
}

// Ends its own node in the middle of its update, so its memory has to last until update() returns.
struct Suicide : Component {
    void update() override {
        node().destroyNow();
        done = true;  // still ours to write to
    }
    bool done = false;
};

struct Thrower : Component {
    void update() override { throw std::runtime_error("broken"); }
};

TEST_F(WorldTest, AnErrorOrADestructionInsideAStepEndsNothingElse) {
    std::vector<std::string> errors;
    const LogListener listener([&](LogLevel, std::string_view text) { errors.emplace_back(text); });
    Node::create("bad")->add<Thrower>();
    const auto gone = Node::create("gone");
    gone->add<Suicide>();
    Node::create("good")->add<Witness>();
    EXPECT_THAT(frame(), ElementsAre("good started", "good update", "good late"));
    // The message is made of the node, the step and the error's text.
    EXPECT_THAT(errors, ElementsAre("bad: update: broken"));
    EXPECT_FALSE(gone);
}

Routine count(int* steps) {
    // Counts before it waits, so the first count happens within run() itself.
    for (;; co_await nextFrame) ++*steps;
}

Routine sleeper(bool* awake) {
    // At 0.1 seconds a frame this is over in the third one: 0.2 is too little, 0.3 is enough.
    co_await seconds(0.25f);
    *awake = true;
}

TEST_F(WorldTest, RoutinesEndWithTheirNodeOrHandle) {
    const auto node = Node::create("a");
    const auto component = node->add<Witness>();
    int first = 0, second = 0;
    bool awake = false;
    component->run(count(&first));
    component->run(sleeper(&awake));
    RunningRoutine handle = component->run(count(&second));
    EXPECT_EQ(first, 1);
    frame();
    frame();
    EXPECT_FALSE(awake);
    handle.stop();
    EXPECT_FALSE(handle.isRunning());
    frame();
    EXPECT_TRUE(awake);
    node->setActive(false);
    node->setActive(true);
    frame();
    // One at the start and three frames make 4. Switching the node off has ended the routine, so
    // switching it on again adds nothing. The second was stopped a frame earlier and has 3.
    EXPECT_EQ(first, 4);
    EXPECT_EQ(second, 3);
}

TEST_F(WorldTest, RoutinesOfWhatWasNeverActiveEndWithItToo) {
    const auto node = Node::create("asleep");
    node->setActive(false);
    int steps = 0;
    node->add<Witness>()->run(count(&steps));
    frame();
    // Routines run even though the node sleeps: one at the start, one in the frame.
    EXPECT_EQ(steps, 2);
    node->destroy();
    frame();
    frame();
    // The frame that destroys the node still counts once, the one after it no longer.
    EXPECT_EQ(steps, 3);
}

// Takes another node along.
struct Host : Component {
    // Destroys and creates nodes while the world is busy destroying, which must not upset its
    // lists.
    void destroyed() override {
        if (guest) guest->destroy();
        Node::create("farewell")->destroyNow();
    }
    Ref<Node> guest;
};

TEST_F(WorldTest, WhatGoesTakesOthersAlongInTheSameFrame) {
    const auto host = Node::create("host")->add<Host>();
    const auto guest = host->guest = Node::create("guest");
    host->destroy();
    frame();
    EXPECT_FALSE(host || guest);

    // No frame runs here: the inner world leaves its scope with three hosts that still hold their
    // guests.
    World inner;
    for (int i = 0; i < 3; ++i) Node::create("host")->add<Host>()->guest = Node::create("guest");
}

TEST_F(WorldTest, KeepsOrDropsTheWorldPose) {
    const auto a = Node::create("a"), b = Node::create("b"), child = Node::create("child", a);
    a->setLocalPosition({1, 2, 3});
    b->setLocalPosition({10, 0, 0});
    b->setLocalScale(glm::vec3(2));
    child->setLocalPosition({1, 0, 0});
    child->setParent(b);
    EXPECT_EQ(child->position(), glm::vec3(2, 2, 3));
    // The place in the world stays at (2, 2, 3). From b at 10 and twice the size, that is (2 - 10)
    // / 2 = -4, then 1 and 1.5.
    EXPECT_EQ(child->localPosition(), glm::vec3(-4, 1, 1.5f));
    child->setParent(a, false);
    // Here the local place is kept instead, and the child moves: (1, 2, 3) + (-4, 1, 1.5).
    EXPECT_EQ(child->position(), glm::vec3(-3, 3, 4.5f));
    // A node can't hang below its own child.
    EXPECT_THROW(a->setParent(child), std::invalid_argument);
}

TEST_F(WorldTest, LaysOutRectanglesByTheirAnchors) {
    const auto parent = Node::create("parent");
    parent->makeRect().setSizeDelta({200, 100});
    const auto child = Node::create("child", parent);
    RectTransform& rect = *child->rect();
    rect.setAnchors({0, 0}, {1, 0.5f});
    rect.setSizeDelta({-20, 10});
    rect.setPivot({0, 1});
    rect.setAnchoredPosition({10, -5});
    // The anchors span 200 x 50 of the parent, and the delta makes it 180 x 60.
    EXPECT_EQ(rect.size(), glm::vec2(180, 60));
    // The pivot is the upper left corner, measured from that corner of the anchors at (-100, 0):
    // -100 + 10 and 0 - 5.
    EXPECT_EQ(child->position(), glm::vec3(-90, -5, 0));
    parent->rect()->setSize({400, 100});
    EXPECT_EQ(rect.size(), glm::vec2(380, 60));
    EXPECT_EQ(child->position(), glm::vec3(-190, -5, 0));
}

}  // namespace
