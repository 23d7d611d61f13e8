/*
 * Renders a small scene with a model in front of a canvas picture and reads pixels back to see
 * where a stencil mask lets the model through. Each call to look starts an interface of its own,
 * inserts the given mask markup into the picture and returns five samples from left to right. The
 * expectations compare no mask, a plain one, a cut one and one that isn't drawn itself.
 */
#include "game/common/ui/StencilMask.h"

#include "engine/space/Mesh.h"
#include "engine/space/MeshRenderer.h"
#include "tests/game/Interface.h"

using namespace engine;

namespace {

// How much red there is at some places from left to right, across a green picture of 200 with a red wall behind it.
std::vector<bool> look(const std::string& mask) {
    tests::Interface interface;
    const auto scene = Template::read("scene", R"(<node><camera called="eye" orthographic="true" background="black"/>
        <canvas camera="eye" planeDistance="10"><image color="#00ff00" size="200">)" +
                                                   mask + R"(<node called="wall"><StencilMaskItem/></node>
        </image></canvas></node>)")
                           ->create();
    const auto wall = std::make_shared<Mesh>();
    // On the sampled row, 40 pixels below the middle, this triangle is 285 wide and covers all
    // five places, which span 240. Above the middle it would be too narrow.
    wall->vertices = {{.position = {-150, -50, 0}}, {.position = {0, 150, 0}}, {.position = {150, -50, 0}}};
    wall->indices = {0, 1, 2};
    wall->parts = {{0, 3}};
    const auto shown = scene->findBelow("wall")->add<MeshRenderer>();
    shown->mesh = wall;
    shown->materials = {std::make_shared<Material>("unlit")};
    shown->materials[0]->set("_Color", glm::vec4(1, 0, 0, 1));
    interface.player.wait(0.2f);
    const auto picture = interface.application.picture();
    std::vector<bool> red;
    // The picture reaches from 220 to 420 around the middle at 320, so the first and last places
    // lie outside it and the other three inside.
    for (const int x : {200, 260, 320, 380, 440})
        red.push_back(picture->pixels()[size_t((568 + 40) * picture->width() + x) * 4] > 128);
    return red;
}

TEST(StencilMaskTest, LetsModelsBeSeenInsideOrOutsideOfAPicture) {
    using testing::ElementsAre;
    EXPECT_THAT(look(""), ElementsAre(true, true, true, true, true));
    EXPECT_THAT(look("<StencilMask/>"), ElementsAre(false, true, true, true, false));
    // A cut mask is the reverse: the wall shows only around the picture.
    EXPECT_THAT(look("<StencilMask isCut='true'/>"), ElementsAre(true, false, false, false, true));
    EXPECT_THAT(look("<StencilMask isDrawMask='false' stencilRef='16'/>"), ElementsAre(false, true, true, true, false));
}

}  // namespace
