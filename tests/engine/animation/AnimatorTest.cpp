/*
 * Tests how an Animator moves its node through states, in time that the tests advance by hand.
 * Most of them use the small machine that door() builds and read three things: the state, the
 * node's x and the numbers of the events in the order in which they came. The later tests put in
 * machines of their own, among them some that play the motions of a model; Model stands in for
 * that and records the poses it is asked for.
 */
#include "engine/animation/Animator.h"

#include <gmock/gmock.h>

#include "engine/space/Motions.h"
#include "engine/world/World.h"

using namespace engine;
using testing::ElementsAre;

namespace {

using S = AnimatorStates;

// wait --entry--> in (1 s, x from 0 to 10, event 1 half-way and 2 at the end) --> rest --out--> gone, from everywhere
std::shared_ptr<const S> door() {
    S states;
    // One key at 0 s and one at 1 s, with x between them on a straight line: from 0 to 10 it is
    // 2.5 after a quarter of a second.
    const auto track = [](float from, float to) {
        return S::Track{"", "pos", {{0, {from, 0, 0, 0}}, {1, {to, 0, 0, 0}}}, {}};
    };
    states.states = {
        {.name = "wait"},
        {.name = "in", .length = 1, .tracks = {track(0, 10)}, .events = {{0.5f, {"", 1, ""}}, {1, {"", 2, ""}}}},
        {.name = "rest", .length = 0.5f, .loops = true, .tracks = {track(10, 10)}, .events = {{0.25f, {"", 3, ""}}}},
        {.name = "gone", .length = 1}};
    states.parameters = {{"entry", S::Kind::Trigger}, {"out", S::Kind::Trigger}, {"level", S::Kind::Int}};
    // Each has the state it leaves, or none for all of them, the one it enters, whether it waits
    // for the clip's end, and its conditions. States and parameters go by their place in the lists
    // above, so a new one in the middle shifts these numbers.
    states.transitions = {{{}, 1, false, {{0}}},
                          {{}, 3, false, {{1}}},
                          {1, 2, true, {}},
                          {2, 0, false, {{2, S::Condition::Test::More, 5}}}};
    return std::make_shared<const S>(states);
}

struct AnimatorTest : testing::Test {
    World world;
    Ref<Node> node = Node::create("door");
    Ref<Animator> animator = node->add<Animator>(door());
    std::vector<int> events;

    AnimatorTest() {
        // The node's own place, which no clip contains: x is 3 whenever the animator has let go of
        // it.
        node->setLocalPosition({3, 0, 0});
        animator->onEvent.add([this](const AnimationEvent& event) { events.push_back(event.number); });
    }
    float x() { return node->localPosition().x; }
};

TEST_F(AnimatorTest, GoesThroughItsStatesAndLeavesWhatTheyDontMove) {
    world.step(0.1f);
    EXPECT_EQ(animator->state(), "wait");
    EXPECT_EQ(x(), 3);

    animator->trigger("entry");
    animator->trigger("nobody knows this one");
    // A trigger only takes effect with the next step, and one that the machine doesn't know is
    // passed over.
    EXPECT_EQ(animator->state(), "wait");
    world.step(0.1f);
    EXPECT_EQ(animator->state(), "in");
    // The transition has used the trigger up. The frame that enters a state shows its beginning,
    // so the 0.1 s don't count and x is 0.
    EXPECT_EQ(animator->get("entry"), 0);
    EXPECT_EQ(x(), 0);
    world.step(0.25f);
    EXPECT_FLOAT_EQ(x(), 2.5f);
    EXPECT_FLOAT_EQ(animator->normalizedTime(), 0.25f);
    EXPECT_TRUE(events.empty());

    world.step(0.25f);
    EXPECT_THAT(events, ElementsAre(1));
    world.setTimeScale(4);  // a long frame, through the end of one clip and some rounds of the next
    // 0.3 s at fourfold speed are 1.2 s. The clip has 0.5 s left, so 0.7 s go to the next, which
    // is 1.4 rounds of 0.5 s. Its event at 0.25 s came once; the second would be due at 0.75 s.
    world.step(0.3f);
    EXPECT_EQ(animator->state(), "rest");
    EXPECT_FLOAT_EQ(animator->normalizedTime(), 1.4f);
    EXPECT_THAT(events, ElementsAre(1, 2, 3));
    EXPECT_EQ(x(), 10);
    // Another 0.1 s, which makes 0.8 s or 1.6 rounds.
    world.step(0.025f);
    EXPECT_FLOAT_EQ(animator->normalizedTime(), 1.6f);

    animator->set("level", 6);
    // Conditions are looked at even when no time passes: 6 is more than 5. The state entered has
    // no tracks, so x goes back to 3.
    world.step(0);
    EXPECT_EQ(animator->state(), "wait");
    EXPECT_EQ(x(), 3);
}

TEST_F(AnimatorTest, StartsAgainWhenItsNodeWasSwitchedOff) {
    animator->trigger("entry");
    // The first step enters the clip at 0, the other two bring it to 0.5 s, where x is 5 and event
    // 1 comes.
    for (int i = 0; i < 3; ++i) world.step(0.25f);
    // Disabling the animator holds the pose, unlike switching off the node below, which gives x
    // back at once.
    animator->setEnabled(false);
    world.step(0.25f);
    EXPECT_FLOAT_EQ(x(), 5);
    animator->setEnabled(true);
    animator->trigger("out");
    node->setActive(false);
    EXPECT_EQ(x(), 3);
    // Triggers set before the node goes off or while it is off are forgotten, so it waits in its
    // first state again afterwards.
    animator->trigger("entry");
    node->setActive(true);
    world.step(0.1f);
    EXPECT_EQ(animator->state(), "wait");
    EXPECT_THAT(events, ElementsAre(1));
}

TEST_F(AnimatorTest, MaySwitchItsOwnNodeOff) {
    S states;
    states.states = {
        {.name = "on"},
        {.name = "off", .tracks = {{"", "pos", {{0, {9, 0, 0, 0}}}}, {"", "active", {{0, {0, 0, 0, 0}}}}}}};
    states.parameters = {{"out", S::Kind::Trigger}};
    states.transitions = {{{}, 1, false, {{0}}}};
    animator->setStates(std::make_shared<const S>(states));
    animator->trigger("out");
    world.step(0.1f);
    EXPECT_FALSE(node->isActive());
    // Not the 9 of the clip: switching off puts the node back where it was, even from within the
    // animator's own step.
    EXPECT_EQ(x(), 3);
}

TEST_F(AnimatorTest, EventsComeWhenAllHaveMovedAndMayDestroy) {
    const auto other = Node::create("other");
    const auto second = other->add<Animator>(door());
    // Goes straight into the state, without a trigger. Both animators then run in step and reach
    // event 1 in the same frame.
    for (const auto& one : {animator, second}) one->play("in");
    float seen = 0;
    animator->onEvent.add([&](const AnimationEvent&) {
        seen = other->localPosition().x;
        other->destroyNow();
        // What an event makes is seen in its first pose at once.
        const auto made = Node::create("made");
        made->add<Animator>(door())->trigger("entry");
        made->setLocalPosition({7, 0, 0});
    });
    bool heard = false;
    second->onEvent.add([&](const AnimationEvent&) { heard = true; });
    world.step(0.1f);
    EXPECT_EQ(seen, 0);
    world.step(0.25f);
    world.step(0.25f);
    // The other node is already at 5 when the first event arrives, so events are sent after all
    // animators have moved. Its own event was due in that frame as well but isn't heard, as the
    // node is gone by then.
    EXPECT_FLOAT_EQ(seen, 5);
    EXPECT_FALSE(heard);
    // The new node was put at 7 after its trigger was set; 0 is the start of its clip, reached
    // within the same step.
    EXPECT_EQ(world.findByName("made")->localPosition().x, 0);
}

// Knows one motion, 2 s long; a length of -1 says that it hasn't got the one asked for.
struct Model : Component, Motions {
    float motionLength(std::string_view motion) const override { return motion == "attack" ? 2 : -1; }
    void pose(std::string_view motion, float time, float share) override {
        poses.push_back({std::string(motion), time, share});
    }
    std::vector<std::tuple<std::string, float, float>> poses;
};

TEST_F(AnimatorTest, PlaysTheMotionsOfAModel) {
    const auto model = Node::create("model", node)->add<Model>();
    S states;
    // The state names no length of its own and takes the motion's 2 s.
    states.states = {{.name = "attack", .motion = "attack", .blend = 0.5f, .events = {{1.5f, {"", 9, ""}}}}};
    animator->setStates(std::make_shared<const S>(states));
    world.step(0.25f);
    EXPECT_EQ(animator->length(), 2);
    for (int i = 0; i < 3; ++i) world.step(0.25f);
    using Pose = std::tuple<std::string, float, float>;
    // Time and share for each frame: the share grows over the blend of 0.5 s, so it is 0.5 after
    // 0.25 s, and then stays at 1.
    EXPECT_THAT(model->poses, ElementsAre(Pose("attack", 0, 0), Pose("attack", 0.25f, 0.5f), Pose("attack", 0.5f, 1),
                                          Pose("attack", 0.75f, 1)));
    // The next step leaps far beyond the end. It brings the event on the way and one last pose,
    // and the step after it brings neither.
    animator->speed = 1000;
    world.step(0.25f);
    world.step(0.25f);
    EXPECT_THAT(events, ElementsAre(9));
    EXPECT_EQ(model->poses.size(), 5u);
}

// A pose from before the motion's begin would leave the model without a place for good.
TEST_F(AnimatorTest, AMotionThatEndsWithTheFrameIsFollowedFromItsBegin) {
    const auto model = Node::create("model", node)->add<Model>();
    S states;
    states.states = {{.name = "attack", .motion = "attack"}, {.name = "idle", .loops = true, .motion = "idle"}};
    states.transitions = {{0, 1, true, {}}};
    animator->setStates(std::make_shared<const S>(states));
    // The second and third steps add up to the motion's 2 s, so the end falls on the end of the
    // frame and the next motion has to start at 0 with its full share.
    for (const float seconds : {0.0f, 1.8f, 0.2f}) animator->advance(seconds);
    EXPECT_EQ(model->poses.back(), std::tuple("idle", 0.0f, 1.0f));
}

}  // namespace
