/*
 * Puts a singleton component on several nodes of a world and checks, by the words its hooks append
 * to calls, which instance stays and how long it lives.
 */
#include "framework/common/Singleton.h"

#include <gmock/gmock.h>

#include "engine/world/World.h"

using engine::Node;

namespace {

std::string calls;

struct Manager : ZORNFW::Common::Singleton<Manager> {
    // Instance has to be set before this hook runs and empty before the destroy hook does.
    void OnSingletonAwake() override { calls += Instance().get() == this ? "awake " : "wrong "; }
    void OnSingletonDestroy() override { calls += Instance() ? "wrong " : "gone "; }
    void update() override { calls += node().name() + " "; }
};

TEST(SingletonTest, KeepsTheFirstAndOutlivesScenes) {
    calls.clear();
    engine::World world;
    EXPECT_FALSE(Manager::Instance());
    const auto first = Node::create("first");
    first->add<Manager>();
    const auto second = Node::create("second");
    second->add<Manager>();
    world.step(0.1f);
    EXPECT_FALSE(second);
    world.clear();
    world.step(0.1f);
    EXPECT_EQ(Manager::Instance(), first->get<Manager>());
    first->destroyNow();
    EXPECT_EQ(calls, "awake first first gone ");

    const auto scene = Node::create("scene");
    // Sitting on a child node, this one goes with its parent when the world is cleared, unlike
    // first.
    Node::create("below", scene)->add<Manager>();
    world.clear();
    world.step(0.1f);
    EXPECT_FALSE(Manager::Instance());
}

}  // namespace
