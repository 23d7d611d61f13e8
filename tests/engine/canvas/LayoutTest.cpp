#include <gmock/gmock.h>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/ContentSizeFitter.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct LayoutTest : testing::Test {
    LayoutTest() : canvas(Node::create("canvas")->add<Canvas>()), list(Node::create("list", &canvas->node())) {
        list->rect()->setSizeDelta({200, 300});
    }
    Ref<Node> child(glm::vec2 size, const Ref<Node>& parent) {
        const auto node = Node::create("child", parent);
        node->add<LayoutElement>()->setSize(size);
        return node;
    }
    // Each child's distance from the upper left corner, and its size.
    static std::vector<std::array<float, 4>> places(const Node& parent) {
        std::vector<std::array<float, 4>> places;
        const Rect outer = parent.rect()->rect();
        for (const auto& child : parent.children()) {
            const Rect rect = child->rect()->rect();
            const glm::vec2 corner = glm::vec2(child->localPosition()) + glm::vec2(rect.min.x, rect.max.y);
            places.push_back({corner.x - outer.min.x, outer.max.y - corner.y, rect.size().x, rect.size().y});
        }
        return places;
    }
    using Place = std::array<float, 4>;

    World world;
    Ref<Canvas> canvas;
    Ref<Node> list;
};

TEST_F(LayoutTest, PutsChildrenInLinesAndGrids) {
    const auto first = child({50, 20}, list);
    child({70, 30}, list);
    const auto column = list->add<VerticalLayout>();
    column->setSpace({.left = 10, .top = 5, .spacing = {0, 4}});
    world.step(0.1f);
    EXPECT_THAT(places(*list), ElementsAre(Place{10, 5, 50, 20}, Place{10, 29, 70, 30}));
    column->setFillsBreadth(true);
    first->setActive(false);
    world.step(0.1f);
    EXPECT_EQ(places(*list)[1], (Place{10, 5, 190, 30}));
    column->destroy();
    first->setActive(true);
    const auto row = list->add<HorizontalLayout>();
    row->setSpace({.spacing = {10, 0}, .align = Align::MiddleCenter});
    world.step(0.1f);
    EXPECT_THAT(places(*list), ElementsAre(Place{35, 140, 50, 20}, Place{95, 135, 70, 30}));
    row->destroy();
    child({}, list);
    const auto grid = list->add<GridLayout>();
    grid->setCellSize({90, 40});
    grid->setSpace({.spacing = {5, 6}});
    world.step(0.1f);
    EXPECT_THAT(places(*list), ElementsAre(Place{0, 0, 90, 40}, Place{95, 0, 90, 40}, Place{0, 46, 90, 40}));
}

// A message that wraps in the width that the list gives it makes the list as high as it needs to be.
TEST_F(LayoutTest, GrowsWithItsTexts) {
    list->add<VerticalLayout>()->setFillsBreadth(true);
    list->add<ContentSizeFitter>(false, true);
    const auto message = Node::create("message", list)->add<Text>();
    child({10, 40}, list);
    TextStyle style;
    style.size = 20;
    message->setStyle(style);
    for (const auto& [text, height] : {std::pair("あいうえお", 25), std::pair("あいうえおかきくけこさ", 50)}) {
        message->setText(text);
        Canvas::layOut();
        EXPECT_FLOAT_EQ(list->rect()->size().y, height + 40.0f);
        EXPECT_EQ(places(*list)[1], (Place{0, float(height), 200, 40}));
    }
}

}  // namespace
