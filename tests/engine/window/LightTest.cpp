/*
 * Looks straight down on a lit floor and reads the brightness along its middle line, to check the
 * shadows of a sun and the choice of lamps under different settings of Effort. The fixture holds
 * the window and the camera, its helpers add solids and lights, and look() draws a frame and
 * returns a hundred values. A last test needs no window: it fits a ShadowFrame to a moving camera
 * and checks that its pixels don't slide over the world.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/space/Camera.h"
#include "engine/space/Effort.h"
#include "engine/space/Light.h"
#include "engine/space/ShadowFrame.h"
#include "engine/space/Solid.h"
#include "engine/window/Application.h"

using namespace engine;

namespace {

// A floor of ten by ten metres, seen from above.
struct LightTest : testing::Test {
    LightTest() {
        Resources::mountFolder("content");
        eye->orthographic = true;
        eye->node().setPosition({0, 9, 0});
        eye->node().setRotation(glm::angleAxis(glm::radians(90.0f), glm::vec3(1, 0, 0)));
    }

    Ref<Solid> solid(const char* shader, glm::vec3 extent, glm::vec3 place = {}) {
        const auto node = Node::create("solid");
        // Asleep until extent, material and place are set, so that the solid wakes with its values
        // complete.
        node->setActive(false);
        const auto solid = node->add<Solid>();
        solid->extent = extent;
        solid->material = std::make_shared<Material>(shader);
        node->setPosition(place);
        node->setActive(true);
        return solid;
    }
    Ref<Light> light(glm::vec3 place, float reach = 0) {
        const auto light = Node::create("light")->add<Light>();
        light->node().setPosition(place);
        light->reach = reach;
        return light;
    }
    // How bright the floor is along the line from left to right through its middle, ten times a metre.
    std::vector<int> look() {
        application.step(0.1f);
        const auto picture = application.picture();
        std::vector<int> seen;
        // The red byte of row 50. A value x belongs to the place (x - 50) / 10 in metres, so 20 is
        // three metres left of the middle.
        for (size_t x = 0; x < 100; ++x) seen.push_back(picture->pixels()[(50 * 100 + x) * 4]);
        return seen;
    }

    Application application{"test", {100, 100}};
    // Needs the application before it, since the node is created right here.
    Ref<Camera> eye = Node::create("eye")->add<Camera>();
};

TEST_F(LightTest, ShadowsFallWhereTheSunDoesNotGetAndAreAsFineAsTheEffort) {
    solid("stone", {10, 0, 10});
    solid("standard", {1, 2, 1}, {-2, 0, 0});
    const auto sun = light({});
    sun->node().setRotation(glm::quatLookAtLH(glm::normalize(glm::vec3(1, -1, 0)), glm::vec3(0, 1, 0)));
    sun->shadow = {0, 0, 0, 0.5f};

    // The post ends at 35, and its shadow two metres farther on.
    const auto isHalf = testing::AllOf(testing::Gt(120), testing::Lt(135));
    for (const Effort& effort : {Effort{}, {.shadowSize = 64}, {.shadowSize = 64, .soft = true}}) {
        Effort::current() = effort;
        const auto seen = look();
        EXPECT_EQ(seen[20], 255);
        EXPECT_EQ(seen[65], 255);
        if (effort.shadowSize == 0) {
            EXPECT_EQ(seen[45], 255);
            continue;
        }
        EXPECT_THAT(seen[37], isHalf) << "it begins at the foot";
        EXPECT_THAT(seen[45], isHalf);
        // Counts what is neither in full shadow nor in full light. A hard edge may leave one such
        // pixel, a soft one has to leave more.
        const auto between = std::ranges::count_if(seen, [](int one) { return one > 135 && one < 250; });
        EXPECT_EQ(between > 1, effort.soft) << between;
    }
    // Without strength there is no shadow, although the effort still asks for one.
    sun->shadow.a = 0;
    EXPECT_EQ(look()[45], 255);
}

TEST_F(LightTest, AThingIsLitByTheLampsThatShineOnItMost) {
    const auto floor = solid("standard", {10, 0, 10});
    // Takes away light that doesn't come from the lamps, so that dark places read as nearly 0.
    floor->materials[0]->set("_GIDiffuseScale", 0.0f);
    floor->materials[0]->set("_Rim", 0.0f);
    // Three lamps hang around the middle and one over each end, at the pixels 10 and 90. The floor
    // is one thing with one choice of lamps: with four lights the middle grows bright, while the
    // ends stay dark right under their own lamps.
    for (const float place : {-4.0f, -0.5f, 0.0f, 0.5f, 4.0f}) light({place, 1, 0}, 2);
    for (const auto& [lights, isLit] : {std::pair(1, false), {4, true}}) {
        Effort::current().lights = lights;
        const auto seen = look();
        EXPECT_EQ(seen[50] > 100, isLit);
        EXPECT_LT(seen[10], 10);
        EXPECT_LT(seen[90], 10);
    }
}

TEST(ShadowFrame, KeepsItsPixelsInPlaceWhileTheCameraAndTheDevilsMove) {
    World world;
    const auto camera = Node::create("camera")->add<Camera>();
    camera->far = 3;
    const glm::quat sun = glm::quatLookAtLH(glm::normalize(glm::vec3(1, -2, 0.5f)), glm::vec3(0, 1, 0));
    constexpr int size = 512;
    ShadowFrame frame;
    std::vector<Ball> devils{{{-0.4f, 0.1f, 1}, 0.15f}, {{0.4f, 0.1f, 1.3f}, 0.15f}};
    // The map runs from 0 to 1, so this gives pixels, and the depth on the same scale. It is valid
    // after fit().
    const auto pixelOf = [&](glm::vec3 place) { return glm::vec3(frame.toMap() * glm::vec4(place, 1)) * float(size); };
    std::optional<glm::vec2> first;
    for (int step = 0; step < 40; ++step) {
        camera->node().setPosition({0.013f * float(step), 0.3f, -0.007f * float(step)});
        devils[0].middle.y = 0.1f + 0.01f * std::sin(float(step));
        frame.fit(sun, devils, *camera, size);
        for (const Ball& devil : devils) {
            const glm::vec3 seen = pixelOf(devil.middle);
            EXPECT_TRUE(glm::all(glm::greaterThan(seen, glm::vec3(0))) &&
                        glm::all(glm::lessThan(seen, glm::vec3(size))));
        }
        // A fixed place must keep its fraction of a pixel, which means that the frame moves by
        // whole pixels. Adding 0.5 keeps values around a whole number from jumping: 17.999 and
        // 18.001 become 0.499 and 0.501.
        const glm::vec2 part = glm::fract(glm::vec2(pixelOf({0.1f, 0, 1})) + 0.5f);
        // Later steps are compared with the first and not with the one before, so that slow
        // drifting is noticed too.
        if (!first) first = part;
        EXPECT_LT(glm::distance(*first, part), 0.01f) << step;
    }
}

}  // namespace
