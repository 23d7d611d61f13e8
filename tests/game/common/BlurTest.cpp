/*
 * Checks the sizes in which a blurred scene is drawn, and then in a rendered picture that a light
 * glows beyond its own edge only while the effect is enabled. Disabling it must also take the
 * render target off the camera.
 */
#include "engine/space/RenderTexture.h"
#include "game/common/animation/BlurScene.h"
#include "tests/game/Interface.h"

using Ashgrove::Common::FX::BlurScene;

namespace {

TEST(BlurTest, DrawsTallScreensWithFewerPixels) {
    using R = BlurScene::Resolution;
    EXPECT_EQ(BlurScene::getResolution({1080, 2340}, R::Low), glm::ivec2(393, 852));
    EXPECT_EQ(BlurScene::getResolution({1080, 2340}, R::High), glm::ivec2(1080, 2340));
    // Middle takes three quarters, 480.75 by 750.75, and goes up to the next even numbers.
    EXPECT_EQ(BlurScene::getResolution({641, 1001}, R::Middle), glm::ivec2(482, 752));
    // The bloom takes half of each side, and 196.5 is rounded down.
    EXPECT_EQ(BlurScene::getBloomPixelSize({393, 852}, R::Middle), glm::ivec2(196, 426));
    EXPECT_EQ(BlurScene::getBloomPixelSize({1280, 720}, R::Default), glm::ivec2(640, 360));
}

TEST(BlurTest, LetsLightsGlowAndGivesTheScreenBack) {
    tests::Interface interface;
    const auto scene = engine::Template::read("scene", R"(<node>
        <camera called="eye" background="#000040" pos="0,0,-5"><BlurScene/></camera>
        <particles rate="0" bursts="0 1" life="99" time="99" speed="0" shape="point" particleSize="2" glows="true"/></node>)")
                           ->create();
    const auto eye = scene->findBelow("eye");
    const auto look = [&](int x) {
        interface.player.wait(0.1f);
        const auto picture = interface.application.picture();
        // Reads the red byte of a pixel in row 568. The background has no red, so the value comes
        // from the light alone.
        return int(picture->pixels()[size_t(568 * picture->width() + x) * 4]);
    };
    const int edge = 320 + 150;  // where the light itself has nearly ended
    const int glow = look(edge);
    keepPicture(interface.application, "bloom");
    EXPECT_GT(look(320), 200);
    EXPECT_TRUE(eye->get<engine::Camera>()->target);
    eye->get<BlurScene>()->setEnabled(false);
    EXPECT_FALSE(eye->get<engine::Camera>()->target);
    EXPECT_LT(look(edge), glow / 2);
    EXPECT_GT(look(320), 200);
}

}  // namespace
