/*
 * Lends components out of a pool and takes them back, following one that was moved away and one
 * that was destroyed meanwhile.
 */
#include "game/common/ui/ObjectPool.h"

#include <gtest/gtest.h>

#include "engine/world/World.h"

namespace {

struct Popup : engine::Component {};

TEST(ObjectPool, LendsOutWhatWasGivenBackLast) {
    engine::World world;
    const auto parent = engine::Node::create("pool");
    Ashgrove::Utility::ObjectPool<Popup> pool(engine::Template::read("popup", "<node/>"), parent);
    EXPECT_FALSE(pool.pop());
    const auto first = pool.create(), second = pool.create(), third = pool.create();
    second->node().setParent({});
    for (const auto& popup : {first, second, third}) pool.push(popup);
    EXPECT_EQ(second->node().parent(), parent);
    // The last one pushed is now dead, so pop passes over it to second. Being lent out, second
    // then survives the pool's destroy.
    third->node().destroyNow();
    EXPECT_EQ(pool.pop(), second);
    pool.destroy();
    world.step(0.1f);
    EXPECT_FALSE(first);
    EXPECT_TRUE(second);
}

}  // namespace
