/*
 * Draws coloured rectangles into a window of 64 x 64 and compares single pixels, to check sorting,
 * clips, masks, cameras, render textures, materials and the release of graphics memory. Each test
 * fills sheets, sometimes adds cameras, and then calls look(), which steps the application by one
 * frame and reads the picture back. Nothing is drawn between those calls, so changes made before a
 * look() show up together in it. Sheets are overlays that need no camera, unless a test turns that
 * off.
 */
#include <GLES3/gl3.h>
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/space/Camera.h"
#include "engine/space/Compositor.h"
#include "engine/space/Material.h"
#include "engine/space/Painter.h"
#include "engine/space/RenderTexture.h"
#include "engine/space/Renderable.h"
#include "engine/window/Application.h"

using namespace engine;

namespace {

// The bytes are alpha, blue, green, red from high to low, so red has its ff at the very end. The
// last one is white with an alpha of 128 of 255.
constexpr uint32_t red = 0xff0000ff, green = 0xff00ff00, blue = 0xffff0000, half = 0x80ffffff;

// Rectangles on a canvas, in pixels of a window of 64 x 64.
struct Sheet : Renderable {
    CanvasMesh sheet;
    bool overlay = true;

    // Adds two triangles and the batch that draws them, and raises the version because the mesh
    // has changed. The result points into the vector of batches, so it must be used before the
    // next call, which may move them.
    CanvasBatch& rect(glm::vec2 min, glm::vec2 max, uint32_t color) {
        const int first = int(sheet.vertices.size());
        const auto corner = [&](float x, float y) {
            // The texture's v runs against y, so the first row of a texture appears at the top of
            // the rectangle.
            sheet.vertices.push_back({{glm::mix(min, max, glm::vec2(x, y)), 0}, {x, 1 - y}, color});
        };
        for (const auto& [x, y] : {std::pair(0, 0), {0, 1}, {1, 1}, {1, 1}, {1, 0}, {0, 0}}) corner(float(x), float(y));
        ++sheet.version;
        return sheet.batches.emplace_back(
            CanvasBatch{.texture = {}, .material = {}, .firstVertex = first, .vertexCount = 6, .clip = {}});
    }
    void paint(Painter& painter) override { painter.canvas(sheet, node().worldMatrix()); }
    bool isOverlay() const override { return overlay; }
};

struct DrawingTest : testing::Test {
    DrawingTest() { Resources::mountFolder("content"); }

    Ref<Sheet> sheet(int order = 0) {
        const auto sheet = Node::create("sheet")->add<Sheet>();
        sheet->setSortingOrder(order);
        return sheet;
    }
    // Sees the pixels of the window as units.
    Ref<Camera> camera(float depth = 0) {
        const auto node = Node::create("camera");
        // With a half height of 32 around (32, 32), a square view spans 0 to 64 both ways. The
        // camera stands at z = -10 to have the sheets at z = 0 before it.
        node->setPosition({32, 32, -10});
        const auto camera = node->add<Camera>();
        camera->orthographic = true;
        camera->halfHeight = 32;
        camera->depth = depth;
        return camera;
    }
    // The colours at some points, counted from the bottom left.
    std::vector<uint32_t> look(std::initializer_list<glm::ivec2> points) {
        application.step(0.1f);
        const auto picture = application.picture();
        std::vector<uint32_t> colors;
        for (const glm::ivec2 point : points) {
            // The picture begins with its top row, so y is turned round: the point (5, 5) is found
            // in row 58. The alpha is then set to ff, which keeps the window's own alpha out of
            // the comparisons.
            const uint8_t* pixel = &picture->pixels()[size_t(((63 - point.y) * 64 + point.x) * 4)];
            colors.push_back(uint32_t(pixel[0] | pixel[1] << 8 | pixel[2] << 16) | 0xff000000);
        }
        return colors;
    }

    Application application{"test", {64, 64}};
};

TEST_F(DrawingTest, DrawsCanvasesInOrderCutToTheirClipsAndMasks) {
    // Created first but sorted last, so red over green at (5, 5) shows that the sorting order
    // counts and not the age.
    sheet(1)->rect({0, 0}, {10, 64}, red);
    const auto below = sheet(0);
    below->rect({0, 0}, {64, 64}, green);
    // The clip leaves 30 to 60 across and 20 to 50 up: (25, 25) and (35, 55) lie in the rectangle
    // but stay green.
    below->rect({20, 20}, {60, 60}, blue).clip = Rect{{30, 0}, {64, 50}};
    EXPECT_THAT(look({{5, 5}, {15, 5}, {25, 25}, {35, 45}, {35, 55}}),
                testing::ElementsAre(red, green, green, blue, green));

    // A mask in a mask, and what comes after both.
    using Mask = CanvasBatch::Mask;
    const auto masked = sheet(2);
    const auto mask = [&](glm::vec2 min, glm::vec2 max, Mask what, int depth) {
        CanvasBatch& batch = masked->rect(min, max, red);
        batch.mask = what;
        batch.maskDepth = depth;
    };
    // The two masks leave the lower left quarter at depth 2, where the red shows at (20, 20). Each
    // Erase repeats the rectangle of its Write with a depth one higher, inner mask first. Blue at
    // depth 1 is then held by the left half alone, so (50, 52) stays green, and the last blue at
    // depth 0 is free of both.
    mask({0, 0}, {32, 64}, Mask::Write, 0);
    mask({0, 0}, {64, 32}, Mask::Write, 1);
    mask({0, 0}, {64, 64}, Mask::Cut, 2);
    mask({0, 0}, {64, 32}, Mask::Erase, 2);
    masked->rect({0, 40}, {64, 64}, blue).maskDepth = 1;
    mask({0, 0}, {32, 64}, Mask::Erase, 1);
    masked->rect({60, 0}, {64, 64}, blue);
    EXPECT_THAT(look({{20, 20}, {40, 10}, {20, 50}, {50, 52}, {62, 10}}),
                testing::ElementsAre(red, green, blue, green, blue));
}

TEST_F(DrawingTest, CamerasDrawTheirLayersByDepthOnTheScreenAndIntoTextures) {
    for (const auto& [layer, color] : {std::pair(1, red), {2, green}}) {
        const auto one = sheet();
        one->node().setLayer(layer);
        one->overlay = false;
        one->rect({0, 0}, {64, 32}, color);
    }
    const auto last = camera(1), first = camera(0);
    // One bit for each layer, so this camera sees the red sheet and the other one the green.
    first->layers = 1 << 1;
    first->background = {0, 0, 1, 1};
    last->layers = 1 << 2;
    // Keeps the colours of the camera before it. The one with the greater depth draws later, so
    // green covers red in the left half and the rest of the first picture stays.
    last->clear = Camera::Clear::Depth;
    last->viewport = {{0, 0}, {0.5f, 1}};
    EXPECT_THAT(look({{10, 10}, {50, 10}, {50, 50}}), testing::ElementsAre(green, red, blue));
    first->smooth = last->smooth = true;
    EXPECT_THAT(look({{10, 10}, {50, 10}, {50, 50}}), testing::ElementsAre(green, red, blue));

    // The same picture by way of a texture, with smooth edges, and half see-through over white.
    first->target = last->target = std::make_shared<RenderTexture>(64, 64, 4);
    sheet(0)->rect({0, 0}, {64, 64}, 0xffffffff);
    sheet(1)->rect({0, 0}, {64, 64}, half).texture = last->target;
    // Half lets 127 of the white through: green becomes 127, 255, 127, which is 7fff7f, and red
    // and blue follow in the same way.
    EXPECT_THAT(look({{10, 10}, {50, 10}, {50, 50}}), testing::ElementsAre(0xff7fff7f, 0xff7f7fff, 0xffff7f7f));
}

TEST_F(DrawingTest, LetsOthersWorkOnWhatACameraHasDrawn) {
    const auto one = sheet();
    one->overlay = false;
    one->rect({0, 0}, {64, 32}, red);
    const auto eye = camera();
    eye->target = std::make_shared<RenderTexture>(64, 64);
    const auto other = camera();
    // Switched off so that it draws just when the handler asks for it.
    other->setEnabled(false);
    other->background = {0, 0, 1, 1};
    other->viewport = {{0.5f, 0}, {1, 1}};
    Material copy("picture"), whole("picture");
    copy.set("_MainTex", eye->target);
    const auto between = std::make_shared<RenderTexture>(16, 16);
    // The material "whole" has no texture of its own and gets this one from the common values.
    Material::common().set("_MainTex", between);
    eye->onDrawn.add([&](Compositor& compositor) {
        // First the camera's picture shrinks into the small texture, then that fills the window,
        // and last the other camera draws over the right half. Each step needs the one before it.
        compositor.fill(between.get(), copy);
        compositor.fill(nullptr, whole);
        compositor.draw(*other);
    });
    EXPECT_THAT(look({{10, 10}, {10, 50}, {50, 10}, {50, 50}}), testing::ElementsAre(red, 0xff000000, red, blue));
    // The common values are shared by the whole program and would carry this texture into later
    // tests.
    Material::common() = Material("");
}

TEST_F(DrawingTest, SurvivesMaterialsThatNothingIsKnownAbout) {
    const auto one = sheet();
    auto material = std::make_shared<Material>("missing");
    material->set("_Nonsense", 1.0f);
    // A vector where a texture is expected; the rectangle must still come out in its plain colour.
    material->set("_MainTex", glm::vec4(1));
    one->rect({0, 0}, {64, 64}, red).material = material;
    EXPECT_THAT(look({{5, 5}}), testing::ElementsAre(red));
}

TEST_F(DrawingTest, GivesBackWhatNobodyHoldsAndFollowsChanges) {
    const auto count = [] {
        int count = 0;
        // Each call gives 1 for a name that exists, so this counts live textures, buffers and
        // vertex arrays with names below 1000. It needs the graphics context that the application
        // holds.
        for (GLuint i = 1; i < 1000; ++i) count += glIsTexture(i) + glIsBuffer(i) + glIsVertexArray(i);
        return count;
    };
    // One frame goes ahead, so that what it creates is already part of the count to compare with.
    look({});
    const int before = count();
    const auto one = sheet();
    auto texture = std::make_shared<Texture>(1, 1, std::vector<uint8_t>{255, 0, 0, 255});
    one->rect({0, 0}, {64, 64}, 0xffffffff).texture = texture;
    EXPECT_THAT(look({{5, 5}}), testing::ElementsAre(red));
    texture->change() = {0, 255, 0, 255};
    EXPECT_THAT(look({{5, 5}}), testing::ElementsAre(green));
    EXPECT_GT(count(), before);
    // Only some rows: the upper half is left as it was.
    one->sheet.batches[0].texture = texture = std::make_shared<Texture>(1, 4, std::vector<uint8_t>(16, 255));
    texture->smooth = false;
    // Brings the white texture to the screen whole before single rows of it are altered.
    look({});
    // The index counts from the start of the texture and not of the row: 8 is the red of row 2,
    // and 13 below is the green of row 3. Row 3 lies at the bottom, so magenta shows at y = 5 and
    // cyan at y = 20.
    texture->change(2, 3)[8] = 0;
    texture->change(3, 4)[13] = 0;
    EXPECT_THAT(look({{5, 5}, {5, 20}, {5, 40}}), testing::ElementsAre(0xffff00ff, 0xffffff00, 0xffffffff));

    // The batch holds the texture too, so it goes when the node has been destroyed, which the next
    // frame does.
    texture = nullptr;
    one->node().destroy();
    look({});
    EXPECT_EQ(count(), before);
}

}  // namespace
