#include "engine/canvas/Canvas.h"

#include <gmock/gmock.h>

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/base/Random.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Mask.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/world/World.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct CanvasTest : testing::Test {
    CanvasTest() { screen().size = {1280, 2272}; }

    Ref<Canvas> canvas(const std::string& name, const Ref<Node>& parent = {}) {
        return Node::create(name, parent)->add<Canvas>();
    }
    // A square in the middle of its parent, moved from there.
    Ref<Image> square(const std::string& name, const Ref<Node>& parent, glm::vec2 place = {0, 0}, float size = 100) {
        const auto node = Node::create(name, parent);
        node->rect()->setSizeDelta(glm::vec2(size));
        node->rect()->setAnchoredPosition(place);
        return node->add<Image>();
    }
    std::vector<std::string> hits(glm::vec2 point) {
        std::vector<std::string> names;
        for (const auto& hit : Canvas::hits(point)) names.push_back(hit->node().name());
        return names;
    }
    static std::vector<glm::vec2> places(const Canvas& canvas) {
        std::vector<glm::vec2> lowerLeft;
        for (size_t i = 4; i < canvas.mesh().vertices.size(); i += 6)
            lowerLeft.emplace_back(canvas.mesh().vertices[i].position);
        return lowerLeft;
    }

    World world;
};

TEST_F(CanvasTest, FillsTheWindowOrTheCamerasView) {
    const auto overlay = canvas("overlay");
    EXPECT_EQ(overlay->node().rect()->size(), glm::vec2(640, 1136));
    const auto camera = Node::create("camera")->add<Camera>();
    camera->node().setPosition({3, 4, 5});
    camera->node().setRotation(glm::angleAxis(glm::radians(90.0f), glm::vec3(0, 1, 0)));
    const auto seen = canvas("seen", Node::create("root"));
    seen->setCamera(camera);
    seen->setPlaneDistance(10);
    EXPECT_EQ(seen->node().rect()->size(), glm::vec2(640, 1136));  // known at once
    for (const bool wide : {false, true}) {
        screen().size = wide ? glm::ivec2(2000, 1136) : glm::ivec2(640, 1136);
        world.step(0.1f);
        for (const auto& canvas : {overlay, seen}) {
            EXPECT_EQ(canvas->node().rect()->size(), wide ? glm::vec2(2000, 1136) : glm::vec2(640, 1136));
            for (const glm::vec2 point : {glm::vec2(0, 0), glm::vec2(600, 100)}) {
                const glm::vec2 local = canvas->toLocal(point, canvas->node());
                EXPECT_NEAR(local.x, point.x - screen().size.x / 2.0f, 0.01f);
                EXPECT_NEAR(local.y, point.y - 568, 0.01f);
                EXPECT_NEAR(glm::distance(canvas->toScreen(canvas->toWorld(point)), point), 0, 0.01f);
            }
        }
    }
    EXPECT_NEAR(seen->node().position().x, 13, 1e-4f);
    EXPECT_TRUE(overlay->isOverlay());
    EXPECT_FALSE(seen->isOverlay());
}

TEST_F(CanvasTest, KnowsWhatShowsAndWhere) {
    const auto above = canvas("above"), below = canvas("below");
    above->setSortingOrder(1);
    square("top", &above->node(), {-300, 0});
    const auto window = Node::create("window", &below->node());
    window->add<RectMask>();
    window->rect()->setSizeDelta({100, 100});
    square("cut", window, {50, 0})->setColor({1, 1, 1, 0.5f});
    square("outside", window, {200, 0});
    const auto faded = Node::create("faded", &below->node());
    const auto group = faded->add<CanvasGroup>();
    square("pale", faded);
    const auto shown = [] {
        std::vector<std::tuple<std::string, Rect, float>> all;
        for (const auto& one : Canvas::visible()) all.emplace_back(one.graphic->node().name(), one.area, one.alpha);
        return all;
    };
    const std::tuple cut("cut", Rect{{640, 1036}, {740, 1236}}, 0.5f), top("top", Rect{{0, 1036}, {140, 1236}}, 1.0f);
    group->setAlpha(0.25f);
    EXPECT_THAT(shown(), ElementsAre(cut, std::tuple("pale", Rect{{540, 1036}, {740, 1236}}, 0.25f), top));
    group->setAlpha(0);
    EXPECT_THAT(shown(), ElementsAre(cut, top));
}

TEST_F(CanvasTest, DrawsAnewOnlyWhatChanged) {
    const auto a = canvas("a"), b = canvas("b");
    const auto one = square("one", &a->node());
    const auto panel = Node::create("panel", &b->node());
    const auto two = square("two", panel), three = square("three", panel, {50, 0});
    world.step(0.1f);
    uint32_t first = a->mesh().version, second = b->mesh().version;
    const auto changed = [&] {
        world.step(0.1f);
        return std::pair(std::exchange(first, a->mesh().version) != a->mesh().version,
                         std::exchange(second, b->mesh().version) != b->mesh().version);
    };
    const std::pair none(false, false), onlyA(true, false), onlyB(false, true), both(true, true);
    EXPECT_EQ(changed(), none);
    one->setColor(black);
    EXPECT_EQ(changed(), onlyA);
    panel->setLocalPosition({10, 20, 0});
    EXPECT_EQ(changed(), onlyB);
    EXPECT_THAT(places(*b), ElementsAre(glm::vec2(-40, -30), glm::vec2(10, -30)));
    three->node().setSiblingIndex(0);
    EXPECT_EQ(changed(), onlyB);
    EXPECT_THAT(places(*b), ElementsAre(glm::vec2(10, -30), glm::vec2(-40, -30)));
    panel->setParent(&a->node(), false);
    EXPECT_EQ(changed(), both);
    EXPECT_EQ(a->mesh().vertices.size(), 18u);
    EXPECT_TRUE(b->mesh().vertices.empty());
    two->node().setActive(false);
    EXPECT_EQ(changed(), onlyA);
    three->node().destroy();
    EXPECT_EQ(changed(), onlyA);
    EXPECT_EQ(a->mesh().vertices.size(), 6u);
    EXPECT_EQ(changed(), none);
}

TEST_F(CanvasTest, HitsTheTopmostFirst) {
    const auto low = canvas("low"), high = canvas("high"), later = canvas("later");
    high->setSortingOrder(5);
    square("back", &low->node());
    const auto front = square("front", &low->node());
    square("top", &high->node(), {40, 0});
    square("equal", &later->node());
    const auto inner = canvas("inner", &low->node());
    inner->setOwnOrder(true);
    inner->setSortingOrder(9);
    square("above all", &inner->node(), {40, 0});
    world.step(0.1f);
    // The middle of the screen, with two pixels a unit.
    const glm::vec2 middle(640, 1136);
    EXPECT_THAT(hits(middle + glm::vec2(20, 0)), ElementsAre("above all", "top", "equal", "front", "back"));
    EXPECT_THAT(hits(middle + glm::vec2(-90, 0)), ElementsAre("equal", "front", "back"));
    front->raycastTarget = false;
    later->node().setActive(false);
    EXPECT_THAT(hits(middle + glm::vec2(-90, 0)), ElementsAre("back"));
    EXPECT_THAT(hits(middle + glm::vec2(0, 101)), ElementsAre());
}

TEST_F(CanvasTest, InnerCanvasesArePartsUnlessTheyHaveAnOrder) {
    const auto outer = canvas("outer");
    const auto inner = canvas("inner", &outer->node());
    inner->setSortingOrder(5);
    square("inside", &inner->node());
    square("after", &outer->node());
    const auto drawn = [&] {
        world.step(0.1f);
        return std::pair(outer->mesh().vertices.size() / 6, inner->mesh().vertices.size() / 6);
    };
    EXPECT_EQ(drawn(), std::pair(2ul, 0ul));
    EXPECT_THAT(hits({640, 1136}), ElementsAre("after", "inside"));
    inner->setOwnOrder(true);
    EXPECT_EQ(drawn(), std::pair(1ul, 1ul));
    EXPECT_THAT(hits({640, 1136}), ElementsAre("inside", "after"));
    outer->setEnabled(false);
    EXPECT_THAT(hits({640, 1136}), ElementsAre());
    outer->setEnabled(true);
    inner->setOwnOrder(false);
    EXPECT_THAT(hits({640, 1136}), ElementsAre("after", "inside"));
    inner->setEnabled(false);
    EXPECT_EQ(drawn().first, 1u);
}

TEST_F(CanvasTest, GroupsFadeAndBlockWhatLiesBelow) {
    const auto canvas = this->canvas("canvas");
    const auto panel = Node::create("panel", &canvas->node());
    const auto group = panel->add<CanvasGroup>();
    square("image", panel);
    const auto inner = this->canvas("inner", panel);
    inner->setOwnOrder(true);
    const auto innerGroup = inner->node().add<CanvasGroup>();
    square("deep", &inner->node());
    const auto opacity = [&](const Canvas& canvas) {
        world.step(0.1f);
        return canvas.mesh().vertices.empty() ? 0 : canvas.mesh().vertices[0].color >> 24;
    };
    group->setAlpha(0.5f);
    EXPECT_EQ(opacity(*canvas), 128u);
    innerGroup->setAlpha(0.5f);
    EXPECT_EQ(opacity(*inner), 64u);
    innerGroup->ignoresParentGroups = true;
    innerGroup->setAlpha(1);
    group->setAlpha(0);
    EXPECT_EQ(opacity(*canvas), 0u);
    EXPECT_EQ(opacity(*inner), 255u);

    EXPECT_THAT(hits({640, 1136}), ElementsAre("deep", "image"));
    group->blocksRaycasts = false;
    EXPECT_THAT(hits({640, 1136}), ElementsAre("deep"));
    group->interactable = false;
    EXPECT_FALSE(CanvasGroup::isInteractable(*panel));
    EXPECT_TRUE(CanvasGroup::isInteractable(inner->node()));
}

TEST_F(CanvasTest, MasksCutPicturesAndTouches) {
    const auto canvas = this->canvas("canvas");
    const auto window = square("window", &canvas->node());
    window->node().add<RectMask>();
    square("half", &window->node(), {50, 0});
    square("outside", &window->node(), {150, 0});
    const auto shape = square("shape", &canvas->node(), {0, 200});
    const auto mask = shape->node().add<Mask>();
    mask->setShowsShape(false);
    square("cut", &shape->node(), {50, 0});
    world.step(0.1f);

    using enum CanvasBatch::Mask;
    const auto& batches = canvas->mesh().batches;
    ASSERT_EQ(batches.size(), 5u);
    EXPECT_FALSE(batches[0].clip);
    EXPECT_EQ(batches[1].clip, (Rect{{-50, -50}, {50, 50}}));
    EXPECT_EQ(batches[1].vertexCount, 6);  // nothing of what lies outside
    EXPECT_EQ(std::tuple(batches[2].mask, batches[2].maskDepth), std::tuple(Write, 0));
    EXPECT_EQ(std::tuple(batches[3].mask, batches[3].maskDepth), std::tuple(Cut, 1));
    EXPECT_EQ(std::tuple(batches[4].mask, batches[4].maskDepth), std::tuple(Erase, 1));

    EXPECT_THAT(hits({640 + 80, 1136}), ElementsAre("half", "window"));
    EXPECT_THAT(hits({640 + 120, 1136}), ElementsAre());
    EXPECT_THAT(hits({640 + 80, 1136 + 400}), ElementsAre("cut", "shape"));
    EXPECT_THAT(hits({640 + 120, 1136 + 400}), ElementsAre());

    const size_t before = canvas->mesh().vertices.size();
    mask->setShowsShape(true);
    world.step(0.1f);
    EXPECT_EQ(canvas->mesh().vertices.size(), before + 6);
}

TEST_F(CanvasTest, JoinsRowsOfAListIntoFewBatches) {
    const auto canvas = this->canvas("canvas");
    const auto icon = std::make_shared<Sprite>(std::make_shared<Texture>(8, 8), Rect{{0, 0}, {8, 8}});
    for (int i = 0; i < 10; ++i) {
        const auto row = square("row", &canvas->node(), {0, i * 110 - 500});
        square("icon", &row->node())->setSprite(icon);
    }
    world.step(0.1f);
    EXPECT_EQ(canvas->mesh().batches.size(), 2u);
    EXPECT_EQ(canvas->mesh().vertices.size(), 120u);
}

// Squares of two pictures wander, blink and change their picture one at a time. Each is known by its red.
TEST_F(CanvasTest, DrawsWhatChangesAloneInItsPlaceAndOrder) {
    const auto sheet = canvas("sheet");
    const auto sprite = std::make_shared<Sprite>(Sprite{std::make_shared<Texture>(4, 4), {{0, 0}, {4, 4}}});
    std::vector<Ref<Image>> squares;
    for (int i = 0; i < 24; ++i) {
        squares.push_back(square("square", &sheet->node(), {i % 4 * 120, i / 4 * 120}));
        squares.back()->setColor({float(i) / 255, 0, 0, 1});
    }
    Random dice(1);
    for (int round = 0; round < 2000; ++round) {
        Image& one = *squares[dice.range(0, 24)];
        const int roll = dice.range(0, 6);
        if (roll == 0) one.setSprite(one.sprite() ? nullptr : sprite);
        if (roll == 1) one.setColor({one.color().r, 0, 0, 1 - one.color().a});
        if (roll > 1) one.node().rect()->setAnchoredPosition({dice.range(0, 4) * 90, dice.range(0, 6) * 90});
        world.step(0.1f);

        std::map<size_t, std::pair<int, glm::vec2>> drawn;  // when and where
        for (const CanvasBatch& batch : sheet->mesh().batches)
            for (int i = batch.firstVertex + 4; i < batch.firstVertex + batch.vertexCount; i += 6) {
                const CanvasVertex& corner = sheet->mesh().vertices[i];
                if (corner.color == 0) continue;
                drawn[corner.color & 0xff] = {i, glm::vec2(corner.position) + 50.0f};
                ASSERT_EQ(bool(std::get<0>(batch.texture)), bool(squares[corner.color & 0xff]->sprite())) << round;
            }
        for (size_t i = 0; i < squares.size(); ++i) ASSERT_EQ(drawn.contains(i), squares[i]->color().a > 0) << round;
        for (const auto& [i, upper] : drawn) {
            ASSERT_EQ(upper.second, squares[i]->node().rect()->anchoredPosition()) << round;
            for (const auto& [j, lower] : drawn) {
                const glm::vec2 apart = glm::abs(upper.second - lower.second);
                ASSERT_TRUE(j >= i || std::max(apart.x, apart.y) >= 100 || lower.first < upper.first) << round;
            }
        }
    }
}

}  // namespace
