#include "engine/space/Camera.h"

#include <gmock/gmock.h>

#include "engine/device/Screen.h"
#include "engine/world/Node.h"

using namespace engine;

namespace {

void expectNear(glm::vec3 is, glm::vec3 wanted) {
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(is[i], wanted[i], 0.01f) << "in part " << i;
}

TEST(Camera, TurnsPointsOfTheWorldIntoPixelsAndBack) {
    World world;
    screen().size = {200, 100};
    const auto node = Node::create("camera");
    const auto camera = node->add<Camera>();
    camera->fieldOfView = 90;
    node->setPosition({10, 0, 0});
    node->setRotation(glm::angleAxis(glm::radians(90.0f), glm::vec3(0, 1, 0)));  // to the right, along x
    expectNear(camera->toScreen({15, 0, 0}), {100, 50, 5});
    expectNear(camera->toScreen({15, 5, 0}), {100, 100, 5});
    expectNear(camera->toScreen({15, 0, -5}), {150, 50, 5});  // what was ahead is on the left now

    for (const bool orthographic : {false, true}) {
        camera->orthographic = orthographic;
        camera->viewport = {{0.5f, 0}, {1, 0.5f}};
        const glm::vec3 point(17, 1, -0.5f);
        expectNear(camera->toWorld(camera->toScreen(point)), point);
        expectNear(camera->toScreen({11, 0, 0}), {150, 25, 1});
    }
}

}  // namespace
