/*
 * Checks how wide the camera has to see for given bodies and where the middle of a side lies.
 * Bodies are put among the enemies or the party of a Framing, fieldOfView turns a choice of them
 * into a vertical angle in degrees, and center averages a side, or shifts that average for a
 * viewer.
 */
#include "game/battle/camera/Framing.h"

#include <gtest/gtest.h>

namespace Ashgrove::Scenes::Battle {

namespace {

using Body = Framing::Body;
using Pose = Framing::Pose;

// Widths in which everybody has room, worked out on paper: twice the angle to the nearest, outermost corner.
TEST(Framing, SeesAllWhoLive) {
    constexpr float none = 180;
    // The near face of ahead is 4 deep and reaches 1 beside the axis: 2 * atan(1 / 4) = 28.0725.
    // Its height of 3 does not count. The corner of aside is 2.5 out at a depth of 3.5, and the
    // aspect of 0.5 doubles that ratio: 2 * atan(1.42857) = 110.016.
    const Body ahead{{0, 3, 5}, 1}, aside{{-2, 0, 4}, 0.5f}, behind{{1, 0, -2}, 0.5f}, around{{0, 0, 0.2f}, 0.5f};
    // From here the body at (5, 0, 3) lies 4 ahead and 1 aside, so the angle is 2 * atan(1.5 /
    // 3.5) = 46.3972.
    const Pose turned{{1, 0, 2}, glm::angleAxis(glm::radians(90.0f), glm::vec3(0, 1, 0))};  // to the right
    const struct {
        std::vector<Body> enemies;
        Pose camera;
        float aspect, limit, angle;
    } cases[] = {
        {{ahead}, {}, 1, none, 28.0725f},
        {{aside}, {}, 0.5f, none, 110.016f},
        {{ahead, {{1, 0, 3}, 0.25f}}, {}, 1, none, 48.8879f},
        {{ahead, aside}, {}, 0.5f, 60, 60},
        {{ahead, behind, around}, {}, 1, none, 28.0725f},
        {{Body::at({0, 0, 1})}, {}, 0.5f, none, 31.8908f},
        {{{{5, 0, 3}, 0.5f}}, turned, 1, none, 46.3972f},
        {{}, {}, 1, none, 0},
    };
    for (const auto& [enemies, camera, aspect, limit, angle] : cases) {
        Framing framing;
        framing.enemies.living = enemies;
        EXPECT_NEAR(framing.fieldOfView(camera, Framing::ENEMY_ALL, aspect, limit), angle, 0.001f);
        EXPECT_EQ(framing.fieldOfView(camera, Framing::PARTY_ALL, aspect, limit), 0);
    }
}

TEST(Framing, SeesThoseAtWhomTheCameraAims) {
    Framing framing;
    EXPECT_EQ(framing.fieldOfView({}, Framing::ENEMY_TARGET, 1, 40), 50);  // there is none, and no limit either
    EXPECT_EQ(framing.fieldOfView({}, Framing::BOTH_TARGETS, 1, 40), 0);
    framing.enemies.target = {{0, 0, 5}, 1};
    framing.party.target = {{1, 0, 3}, 0.25f};
    EXPECT_NEAR(framing.fieldOfView({}, Framing::ENEMY_TARGET, 1, 90), 28.0725f, 0.001f);
    EXPECT_NEAR(framing.fieldOfView({}, Framing::BOTH_TARGETS, 1, 90), 48.8879f, 0.001f);
    EXPECT_EQ(framing.fieldOfView({}, Framing::NONE, 1, 90), 0);
}

TEST(Framing, FindsTheMiddleOfASide) {
    const Body side[] = {{{-1, 0, 4}, 0.5f, {0, 170, 0}}, {{2, 0, 6}, 0.5f, {0, 190, 4}}};
    const auto expect = [](const Framing::Center& center, glm::vec3 position, glm::vec3 eulerAngles) {
        EXPECT_LT(glm::distance(center.position, position), 0.0001f) << center.position.x << ' ' << center.position.z;
        EXPECT_LT(glm::distance(center.eulerAngles, eulerAngles), 0.0001f);
    };
    expect(Framing::center(side), {0.5f, 0, 5}, {0, 180, 2});
    // Seen from the origin, the ends lie 29.780 and 15.855 degrees beside the middle, which turns by 5.387 degrees.
    const Pose origin, nearer{{0.5f, 0, -3}};
    // Only the direction changes: the middle stays 5.0249 from the origin, and 8 from the nearer
    // viewer below.
    expect(Framing::center(side, &origin), {0.0283817f, 0, 5.0248577f}, {0, 180, 2});
    expect(Framing::center(side, &nearer), {0.3076321f, 0, 4.9976868f}, {0, 180, 2});
    expect(Framing::center({}, &nearer), {}, {});
}

}  // namespace

}  // namespace Ashgrove::Scenes::Battle
