/*
 * Checks the battle cameras from the stored table up to the view on the screen. The first tests
 * cover the table's byte layout and the manager that plays its shots; the next ones cover the
 * waiting camera, which spaces enemies and fits them in view, and the last covers shaking. Several
 * of them project points or measure turns themselves, so that they state what a player must see
 * rather than fixed camera positions.
 */
#include <gmock/gmock.h>

#include "engine/base/files.h"
#include "engine/space/Camera.h"
#include "engine/world/World.h"
#include "game/battle/camera/ViewCamera.h"
#include "packer/battle.h"

namespace Ashgrove::Scenes::Battle {
namespace {

using Pose = CameraAnimation::Node;
using enum CameraAnimation::LerpType;

TEST(CameraTable, KeepsItsLayoutAndWhatCameBeforeADamage) {
    const std::string longName(200, 'b');
    const std::string file =
        writeCameraTable({{"a", {{Pose{.timeInMsec = 0x0102, .fovyMax = 77}}}}, {longName, {{Pose(), Pose()}}}});
    // A 4-byte head, then for each shot the name's length, the name, a 4-byte count and 62 bytes a
    // pose. A length of 200 takes two bytes where a short one takes one.
    ASSERT_EQ(file.size(), 4 + (1 + 1 + 4 + 62) + (2 + 200 + 4 + 2 * 62));
    // The first pose starts at 4 + 1 + 1 + 4 = 10 and its time lies 8 bytes in, low byte first.
    EXPECT_EQ(file.substr(10 + 8, 2), "\x02\x01");
    EXPECT_EQ(readCameraTable(file).at("a").nodes.at(0).fovyMax, 77);
    EXPECT_EQ(readCameraTable(file).at(longName).nodes.size(), 2u);
    // Cuts the file at each possible length. The first shot ends at 4 + 68 = 72, so from there on
    // it is kept, and the damaged second one is dropped whole.
    for (size_t length = 0; length < file.size(); ++length)
        EXPECT_EQ(readCameraTable(file.substr(0, length)).size(), length < 72 ? 0u : 1u) << length;

    // A shot with nothing inside is refused when compiling, before it can reach a table.
    EXPECT_THROW(Packing::compileCameras(R"(<cameras><shot names="CAM_TALK"/></cameras>)"), std::runtime_error);
}

TEST(CameraManager, MovesByItsEasingAndEndsOnTheLastPose) {
    // Easing is cubic: in gives 0.5^3 = 0.125, out gives 1 - 0.5^3 = 0.875, and in the first half
    // of both 4 * 0.25^3 = 0.0625.
    for (const auto& [lerp, seconds, share] : {std::tuple(LINEAR, 0.25f, 0.25f),
                                               {EASEIN, 0.5f, 0.125f},
                                               {EASEOUT, 0.5f, 0.875f},
                                               {EASEINOUT, 0.25f, 0.0625f}}) {
        CameraManager manager;
        manager.animations["shot"].nodes = {{.move = 1, .timeInMsec = 1000, .lerp = lerp}, {.originOffset = {1, 0, 0}}};
        manager.play("shot");
        manager.update(seconds);
        // An update poses for the time reached so far and then adds its own. This one therefore
        // shows the share at the given seconds, and the update by 0 below shows the end and
        // finishes the shot.
        manager.update(2);
        EXPECT_FLOAT_EQ(manager.pose().position.x, share);
        EXPECT_TRUE(manager.isPlaying());
        manager.update(0);
        EXPECT_FALSE(manager.isPlaying());

        // Indexing alone creates the entry, a shot without poses. Playing it or an unknown name
        // must leave the last pose standing, with x at 1.
        manager.animations["empty"];
        for (const char* name : {"empty", "unknown"}) {
            manager.play(name);
            manager.skip();
            EXPECT_FALSE(manager.isPlaying());
            EXPECT_EQ(manager.pose().position.x, 1);
        }
    }
}

TEST(CameraManager, KeepsAFittedViewWithinItsLimits) {
    // The pose asks for 5 degrees, but a fitted view comes out at 30, above its lower limit of 25.
    // The upper limit has the last word: with 28 the view is 28.
    for (const auto& [most, expected] : {std::pair(40.0f, 30.0f), {28.0f, 28.0f}}) {
        CameraManager manager;
        manager.framing.enemies.living = {{{0, 0, 10}, 0.1f}};
        manager.animations["shot"].nodes = {
            {.targetOffset = {0, 0, 1}, .fitTarget = Framing::ENEMY_ALL, .fovy = 5, .fovyMin = 25, .fovyMax = most}};
        manager.play("shot");
        EXPECT_EQ(manager.pose().fieldOfView, expected);
    }
}

// Also where it looks at the middle of a side, which depends on where the camera stands.
TEST(CameraManager, BeginsNoShotWithATwitch) {
    CameraManager manager;
    // Uses the game's real camera file, by a path relative to the working directory. value()
    // throws if it can't be read.
    manager.animations = readCameraTable(Packing::compileCameras(
        engine::readFile("content/bundles/prerequisites/Animations/Battle/cameras.xml").value()));
    manager.framing.enemies.living = {{{-0.3f, 0.1f, -0.5f}, 0.1f}, {{0.3f, 0.1f, -0.5f}, 0.15f}};
    manager.framing.party.living = {{{-0.3f, 0.1f, 0.4f}, 0.1f}, {{0.3f, 0.1f, 0.4f}, 0.15f}};
    for (const auto& [name, shot] : manager.animations) {
        manager.play(name);
        const auto changeInAFrame = [&] {
            const CameraPose before = manager.pose();
            manager.update(1 / 30.0f);
            // The turn from the old rotation to the new one. Its angle and the change of the field
            // of view are both in degrees, so they can be added.
            const glm::quat turn = glm::inverse(before.rotation) * manager.pose().rotation;
            return glm::degrees(glm::angle(turn)) + std::abs(manager.pose().fieldOfView - before.fieldOfView);
        };
        // The first update after play() still shows time 0, so its change says nothing about the
        // motion and is dropped.
        changeInAFrame();
        const float first = changeInAFrame(), next = changeInAFrame();
        // A twitch would be a first step much larger than the second. The added 0.1 degrees let
        // nearly still shots pass.
        EXPECT_LT(first, next * 1.2f + 0.1f) << name;
    }
}

TEST(WaitCamera, MovesEnemiesApartButNeverTogether) {
    const struct {
        std::vector<float> laid;
        float radius;
        bool isBossWave;
        // Neighbours of radius 0.4 end up 0.66 apart, spread around the middle. In the first case
        // the gap of 0.4 is already wide enough for radius 0.1 and isn't narrowed.
        std::vector<float> spaced;
    } cases[] = {{{0.2f, -0.2f}, 0.1f, false, {0.2f, -0.2f}},
                 {{0.2f, -0.2f}, 0.4f, false, {0.33f, -0.33f}},
                 {{0.3f, 0, -0.3f}, 0.4f, false, {0.66f, 0, -0.66f}},
                 {{0, 0.3f, -0.3f}, 0.4f, true, {0, 0.66f, -0.66f}},
                 {{0.6f, 0.2f, -0.2f, -0.6f}, 0.4f, false, {0.99f, 0.33f, -0.33f, -0.99f}}};
    for (const auto& [laid, radius, isBossWave, spaced] : cases) {
        WaitCamera camera;
        for (const float x : laid) camera.enemies.push_back({{x, 0, 0}, radius, radius});
        camera.space(isBossWave);
        for (size_t slot = 0; slot < laid.size(); ++slot)
            EXPECT_NEAR(camera.enemies[slot].place.x, spaced[slot], 1e-4f);
    }
}

TEST(WaitCamera, SeesTheEnemiesOverAnyHead) {
    WaitCamera camera{.cameraFovL = 0.04f, .cameraFovR = 0.04f};
    camera.enemies = {{{0.2f, 0, -0.5f}, 0.12f, 0.12f}, {{-0.2f, 0, -0.5f}, 0.12f, 0.12f}};
    const glm::vec3 target{0, 0.13f, -0.55f};
    for (const float radius : {0.1f, 0.13f, 0.25f}) {
        const WaitCamera::Unit active{{0, 0, 0.32f}, radius, radius};
        const glm::vec3 eye = camera.fit({{0, 0.4f, 1.4f}, {}, 50}, target, active, 0.5f, {}).position;
        const glm::vec3 head{0, 2 * radius, 0.32f};
        // Extends the line from the eye over the top of the head to the target's depth. What lies
        // below that height is hidden, so it must stay under 0.1, well below the enemies' tops at
        // 0.24.
        const float seenFrom = head.y - (eye.y - head.y) / (eye.z - head.z) * (head.z - target.z);
        EXPECT_LT(seenFrom, 0.1f) << radius;
    }
}

TEST(WaitCamera, SeesTheUnitAboveTheCommandsHoweverTallTheEnemiesAre) {
    for (const float radius : {0.12f, 0.25f, 0.36f})
        for (const auto& [aspect, commands] : {std::pair(0.56f, 0.36f), {0.46f, 0.3f}}) {
            WaitCamera camera{.cameraFovL = 0.04f, .cameraFovR = 0.04f};
            camera.enemies = {{{0, 0, -0.5f}, radius, radius}};
            const WaitCamera::Unit active{{0, 0, 0.32f}, 0.13f, 0.13f};
            const CameraPose pose =
                camera.fit({{0, 0.4f, 1.4f}, {}, 50}, {0, 0.13f, -0.55f}, active, aspect, {0, commands});
            // Where a point appears on the screen, from 0 at the bottom to 1 at the top. The
            // inverse rotation brings it into the camera's view, where z is the distance ahead,
            // and half the field of view scales it.
            const auto heightOf = [&](glm::vec3 point) {
                const glm::vec3 seen = glm::inverse(pose.rotation) * (point - pose.position);
                return 0.5f + seen.y / seen.z / std::tan(glm::radians(pose.fieldOfView) / 2) / 2;
            };
            // The two limits pull against each other: a taller enemy, up to 0.72 here, asks for a
            // higher or wider view, while the unit's head has to stay above the commands. The last
            // check keeps this from being solved by an extreme angle.
            EXPECT_GT(heightOf({0, 0.2f, 0.32f}), commands) << "the head, before one of " << radius;
            EXPECT_LT(heightOf({0, 2 * radius, -0.5f}), 0.86f) << "below the HUD's upper part";
            EXPECT_LT(pose.fieldOfView, 65);
        }
}

TEST(ViewCamera, ShakesInTurnAndNotInAPause) {
    engine::World world;
    const auto eye = engine::Node::create("eye", engine::Node::create("root")), shake = engine::Node::create("shake");
    // The shake node supplies the motion, here a turn of 0.2 radians, which the eye takes over
    // scaled by the shake's weight.
    shake->setLocalRotation(glm::angleAxis(0.2f, glm::vec3(0, 1, 0)));
    ViewCamera camera;
    camera.initialize(eye->add<engine::Camera>(), shake);
    // Weights from 0.1 to 0.9, so the angle seen later tells which shake is at work.
    for (int count = 1; count <= 9; ++count) camera.setShake(1, float(count) / 10, 0.5f);
    camera.update(0.25f);
    EXPECT_EQ(eye->localRotation().y, 0);
    camera.update(0.5f);
    EXPECT_NEAR(glm::angle(eye->localRotation()), 0.2f * 0.8f, 1e-4f);  // the eighth; the ninth found no room
    EXPECT_FLOAT_EQ(camera.shakeWeight(), 0.8f / 4);
    // Setting a new camera pose must not wipe out the current shake.
    camera.setCameraParam({});
    EXPECT_NEAR(glm::angle(eye->localRotation()), 0.2f * 0.8f, 1e-4f) << "also when somebody else leads it";
    // A step of 0 is how a pause looks to the camera, and the eye goes back to its unshaken
    // rotation.
    camera.update(0);
    EXPECT_EQ(eye->localRotation().y, 0);
}

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
