/*
 * Builds small scenes, lets an Application draw them, and judges the components by the brightness
 * of single pixels, or by the sizes and meshes they leave behind. The fixture's look() takes a
 * step before it reads the picture, so a change made in a test shows at the next look. The places
 * rely on a screen of 640 by 1136, whose middle, (320, 568), is the origin for nodes that have no
 * parent.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/space/Material.h"
#include "engine/space/Mesh.h"
#include "engine/space/MeshRenderer.h"
#include "engine/window/Application.h"
#include "framework/art/MaterialChanger.h"
#include "framework/art/Stretch.h"
#include "framework/art/UseSpriteToMeshUV.h"
#include "framework/ugui/AlphaMask.h"
#include "framework/ugui/PolygonalImage2D.h"
#include "framework/ugui/SetCanvasBounds.h"
#include "tests/support/Sheet.h"

using namespace ZORNFW::uGUI;
using engine::Node;
using engine::Ref;

namespace {

struct GraphicsTest : testing::Test {
    GraphicsTest() { engine::Resources::mountFolder("content/shaders", "shaders/"); }

    // How bright the screen is there, from the bottom left.
    int look(glm::ivec2 place) {
        application.step(0.1f);
        const auto picture = application.picture();
        // Rows are stored from the top, so y is turned round: with a height of 1136, y = 660 reads
        // row 475. Of the pixel's four bytes the first is returned, the red one.
        return picture->pixels()[size_t((picture->height() - 1 - place.y) * picture->width() + place.x) * 4];
    }

    engine::Application application{"test"};
    tests::Sheet sheet;
};

TEST_F(GraphicsTest, APolygonIsSeenAndFeltOnlyWithinItsCorners) {
    const auto image = sheet.node("map", {0, 0}, {200, 200})->add<PolygonalImage2D>();
    EXPECT_EQ(look({230, 660}), 255);
    // The corners count from the middle of the node. (230, 660) lies at (-90, 92), above the
    // slanting edge, and (410, 476) at (90, -92), below it.
    image->setPoints({{-100, -100}, {100, -100}, {100, 100}});
    EXPECT_EQ(look({230, 660}), 0);
    EXPECT_EQ(look({410, 476}), 255);
    EXPECT_TRUE(engine::Canvas::hits({230, 660}).empty());
    EXPECT_EQ(engine::Canvas::hits({410, 476}).size(), 1);
    // Two corners enclose nothing, so even the middle stays dark.
    image->setPoints({{0, 0}, {50, 0}});
    EXPECT_EQ(look({330, 568}), 0);
}

TEST_F(GraphicsTest, AMaskFadesWhatLiesBelowItAndMovesWithItsPanel) {
    const auto panel = sheet.node("panel", {0, 0}, {200, 200});
    const auto mask = panel->add<AlphaMask>();
    // Half of it on the left, and all of it on the right
    mask->texture =
        std::make_shared<engine::Texture>(2, 1, std::vector<uint8_t>{127, 127, 127, 127, 255, 255, 255, 255});
    mask->texture->smooth = false;
    const auto row = sheet.image("row", {0, 0}, {200, 50}, panel);
    EXPECT_EQ(look({230, 568}), 255);
    // The row came after the mask and is not faded until it has an item of its own.
    row->add<AlphaMaskItem>();
    EXPECT_EQ(look({230, 568}), 127);
    EXPECT_EQ(look({410, 568}), 255);
    // The mask now spans x from 120 to 320 with its middle at 220, and the row 170 to 370. So 200
    // falls in the faded half and 240 in the full one: the panel's place counts, not the row's.
    panel->rect()->setAnchoredPosition({-100, 100});
    row->rect()->setAnchoredPosition({50, 0});
    EXPECT_EQ(look({200, 668}), 127);
    EXPECT_EQ(look({240, 668}), 255);
}

TEST_F(GraphicsTest, APanelStaysClearOfTheNotch) {
    engine::screen().clearPart = engine::Rect{{0, 50}, {640, 1036}};
    const auto panel = sheet.node("panel", {0, 0}, {0, 0}), inner = sheet.node("inner", {0, 0}, {0, 0}, panel);
    const auto bounds = panel->add<SetCanvasBounds>();
    // Below a panel that has bounds already, the component is gone after the next step and the
    // size stays as it was.
    inner->add<SetCanvasBounds>();
    application.step(0.1f);
    // 1036 - 50 = 986, around the middle (50 + 1036) / 2 = 543.
    EXPECT_NEAR(panel->rect()->size().y, 986, 0.01f);
    EXPECT_NEAR(panel->position().y, 543, 0.01f);
    EXPECT_FALSE(inner->get<SetCanvasBounds>());
    EXPECT_EQ(inner->rect()->size().y, 0);
    EXPECT_TRUE(bounds->IsSafeAreaExists());
    bounds->Reset();
    EXPECT_EQ(panel->rect()->size().y, 1136);
}

TEST_F(GraphicsTest, ThingsCanBeShownGreyAndGetTheirColoursBack) {
    const auto icon = sheet.image("icon", {0, 0}, {200, 200});
    icon->get<engine::Image>()->setColor({1, 0, 0, 1});
    const auto panel = sheet.node("panel", {0, 0}, {200, 200});
    icon->setParent(panel);
    const auto changer = panel->add<ZORNFW::Art::GUI::MaterialChanger>();
    EXPECT_EQ(look({320, 568}), 255);
    changer->setEnabled(false);
    ASSERT_TRUE(readValue("canvas > grey", changer->materials));
    changer->setEnabled(true);
    // Grey weighs red at about 0.3, which makes 76 of 255.
    EXPECT_NEAR(look({320, 568}), 76, 1);
    panel->add<AlphaMask>()->texture =
        std::make_shared<engine::Texture>(1, 1, std::vector<uint8_t>{127, 127, 127, 127});
    // Off and on again, so that the grey is applied anew to the faded icon: 76 * 127 / 255 is
    // about 38.
    changer->setEnabled(false);
    changer->setEnabled(true);
    EXPECT_NEAR(look({320, 568}), 38, 1);
    changer->setEnabled(false);
    EXPECT_EQ(look({320, 568}), 127);  // its own colour, and still faded
}

TEST_F(GraphicsTest, AModelCanWearAPartOfAPicture) {
    const auto mesh = std::make_shared<engine::Mesh>();
    mesh->vertices = {{.uv = {0, 0}}, {.uv = {1, 0.5f}}};
    const auto model = Node::create("model");
    const auto picture = std::make_shared<engine::Sprite>();
    picture->texture = std::make_shared<engine::Texture>(100, 50);
    picture->area = {{50, 10}, {100, 30}};
    model->add<ZORNFW::Art::GUI::UseSpriteToMeshUV>()->sprite = picture;
    const auto shown = Node::create("part", model)->add<engine::MeshRenderer>();
    shown->mesh = mesh;
    shown->materials = {std::make_shared<engine::Material>("unlit")};
    application.step(0.1f);
    // The area covers u from 0.5 to 1 and v from 0.2 to 0.6 of the 100 by 50 texture, so v = 0.5
    // becomes 0.2 + 0.5 * 0.4 = 0.4.
    EXPECT_EQ(shown->mesh->vertices[0].uv, glm::vec2(0.5f, 0.2f));
    EXPECT_EQ(shown->mesh->vertices[1].uv, glm::vec2(1, 0.4f));
    EXPECT_EQ(mesh->vertices[1].uv, glm::vec2(1, 0.5f));  // others wear it too
    EXPECT_EQ(shown->materials[0]->get<std::shared_ptr<engine::Texture>>("_MainTex"), picture->texture);
}

TEST_F(GraphicsTest, APictureReachesTheEdgesOfTheScreenFromAnywhere) {
    const auto panel = sheet.node("panel", {50, -80}, {200, 200});
    // The half scale has to be made up for: 640 by 1136 on the screen is 1280 by 2272 inside the
    // panel.
    panel->setLocalScale({0.5f, 0.5f, 1});
    sheet.image("picture", {-90, 200}, {10, 20}, panel)->add<ZORNFW::Art::GUI::Stretch>();
    for (const glm::ivec2 corner : {glm::ivec2(1, 1), {638, 1}, {1, 1134}, {638, 1134}}) EXPECT_EQ(look(corner), 255);
}

}  // namespace
