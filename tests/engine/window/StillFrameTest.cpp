/*
 * Checks that a frame counts as the same only if nothing has changed since the last time it was
 * asked, with a text, a node and a camera as what changes.
 */
#include "engine/window/StillFrame.h"

#include <gmock/gmock.h>

#include "engine/space/Camera.h"
#include "engine/world/World.h"
#include "tests/support/Sheet.h"

using namespace engine;

namespace {

TEST(StillFrame, KnowsWhenNothingMoves) {
    World world;
    StillFrame still;
    const auto rests = [&] {
        world.step(0.1f);
        return still.isSame();
    };
    const tests::Sheet sheet;
    const auto text = sheet.text("text", "one", {0, 0}, {200, 50});
    EXPECT_FALSE(rests());
    EXPECT_TRUE(rests());
    text->setText("two");
    EXPECT_FALSE(rests());
    EXPECT_TRUE(rests());
    sheet.root->setActive(false);
    EXPECT_FALSE(rests());

    const auto eye = Node::create("eye")->add<Camera>();
    EXPECT_FALSE(rests());
    EXPECT_TRUE(rests());
    eye->node().setPosition({0, 1, 0});
    EXPECT_FALSE(rests());
    still.forget();
    EXPECT_FALSE(rests());
    // With a handler on the camera, frames never count as the same, even when nothing moves.
    eye->onDrawn.add([](Compositor&) {});
    EXPECT_FALSE(rests());
    EXPECT_FALSE(rests());
}

}  // namespace
