#include "engine/space/ParticleSystem.h"

#include <gmock/gmock.h>

#include "engine/world/Node.h"

using namespace engine;

namespace {

struct ParticleSystemTest : testing::Test {
    World world;
    Ref<Node> node = Node::create("effect");
    Ref<ParticleSystem> system = node->add<ParticleSystem>();

    ParticleSystemTest() {
        system->rate = 0;
        system->shape = ParticleSystem::Shape::Point;
    }
    int count() { return int(system->particles().size()); }
    void run(float seconds) {
        for (int i = 0; i < int(std::round(seconds * 10)); ++i) world.step(0.1f);
    }
};

TEST_F(ParticleSystemTest, BearsAndBuriesByRateAndBurst) {
    system->rate = 20;
    system->duration = 1;
    system->loops = false;
    system->startLife = {0.5f, 0.5f};
    system->bursts = {{0.75f, 100}};
    system->maxCount = 90;
    run(0.7f);
    EXPECT_NEAR(count(), 10, 1);
    run(0.1f);
    EXPECT_EQ(count(), 90);
    EXPECT_TRUE(system->isEmitting());
    run(0.3f);
    EXPECT_FALSE(system->isEmitting());
    EXPECT_TRUE(system->isPlaying());
    EXPECT_EQ(system->time(), 1);
    run(0.5f);
    EXPECT_FALSE(system->isPlaying());

    system->play();
    run(0.5f);
    EXPECT_GT(count(), 0);
    system->clear();
    EXPECT_EQ(count(), 0);
    run(0.1f);
    EXPECT_GT(count(), 0);
    system->stop();
    run(0.5f);
    EXPECT_EQ(count(), 0);

    system->loops = true;
    system->bursts = {{0, 1}};
    system->rate = 0;
    system->startLife = {100, 100};
    system->play();
    run(3.5f);
    EXPECT_EQ(count(), 4);
    node->setActive(false);
    EXPECT_EQ(count(), 0);
    node->setActive(true);
    EXPECT_TRUE(system->isPlaying());
}

TEST_F(ParticleSystemTest, FliesInItsSpaceAndFalls) {
    system->bursts = {{0, 1}};
    system->startLife = {10, 10};
    system->startSpeed = {2, 2};
    node->setPosition({5, 0, 0});
    node->setLocalScale(glm::vec3(2));
    const auto fly = [&](ParticleSystem::Space space, float gravity) {
        system->space = space;
        system->gravity = gravity;
        system->simulate(1);
        return system->particles().at(0).position;
    };
    EXPECT_NEAR(fly(ParticleSystem::Space::Local, 0).z, 2, 0.01f);
    const glm::vec3 free = fly(ParticleSystem::Space::World, 0);
    EXPECT_NEAR(free.x, 5, 0.01f);
    EXPECT_NEAR(free.z, 4, 0.01f);
    EXPECT_FLOAT_EQ(system->particles()[0].size, 0.4f);
    EXPECT_NEAR(fly(ParticleSystem::Space::World, 1).y, -4.9f, 0.3f);

    // Held there until it is played, and open to others.
    run(1);
    EXPECT_NEAR(system->particles()[0].position.z, 4, 0.01f);
    system->particles()[0].velocity = {0, 0, 0};
    system->gravity = 0;
    system->play();
    run(1);
    EXPECT_NEAR(system->particles()[0].position.z, 4, 0.01f);
    EXPECT_NEAR(system->particles()[0].age(), 0.2f, 0.01f);
}

}  // namespace
