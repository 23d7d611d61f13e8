/*
 * Scrolls through a list of a hundred rows and checks that nodes exist only for those in view. The
 * list asks its adaptor for sizes and positions, and has it create and destroy rows as they come
 * and go. Rows counts both, so the test can tell rows that were kept from rows made anew.
 */
#include "game/common/ui/DynamicScrollRect.h"

#include <gmock/gmock.h>

#include "engine/world/World.h"
#include "tests/support/Player.h"
#include "tests/support/Sheet.h"

using Ashgrove::Utility::DynamicScrollRect;
using engine::Node;
using engine::Ref;

namespace {

// Rows of 20 and 80 by turns, written with their number.
struct Rows : DynamicScrollRect::IListAdaptor {
    Rows(const tests::Sheet& sheet, int count) : sheet(sheet), count(count) {}
    int getOverCount() override { return 1; }
    int size() override { return count; }
    // The top of the row after the last is the total: 100 rows make 50 pairs of 100, so 5000.
    float getTotalHeight() override { return getTop(count); }
    float getHeight(int index) override { return index % 2 ? 80 : 20; }
    // A pair of rows takes 100, and the odd one starts 20 into it: row 3 has its top at 100 + 20 =
    // 120.
    float getTop(int index) override { return float(index / 2) * 100 + float(index % 2) * 20; }
    float getSpacing() override { return 0; }
    Ref<Node> create(int index) override {
        ++made;
        return &sheet.text("row", std::to_string(index), {0, 0}, {200, getHeight(index)})->node();
    }
    void destroy(const Ref<Node>& row) override {
        ++destroyed;
        row->destroy();
    }
    const tests::Sheet& sheet;
    int count, made = 0, destroyed = 0;
};

TEST(DynamicScrollRectTest, HasOnlyTheRowsInTheView) {
    engine::World world;
    tests::Sheet sheet;
    tests::Player player;
    const auto view = sheet.image("list", {0, 0}, {200, 250});
    const auto list = view->add<DynamicScrollRect>();
    list->content = sheet.node("content", {0, 0}, {200, 100}, view);
    // With anchor and pivot at the top, the content's position is its upper edge, from which rows
    // are measured downwards.
    list->content->rect()->setAnchors({0.5f, 1}, {0.5f, 1});
    list->content->rect()->setPivot({0.5f, 1});
    const auto rows = std::make_shared<Rows>(sheet, 100);
    list->initialize(rows);
    const auto shown = [&] {
        player.wait(0.1f);
        std::string shown;
        for (const Ref<Node>& row : list->content->children()) shown += row->get<engine::Text>()->text() + " ";
        return shown;
    };
    EXPECT_EQ(shown(), "0 1 2 3 4 5 ");
    // Row 3 begins at 120 and is 80 high, so its middle lies 160 below the top.
    EXPECT_EQ(player.find("3")->position().y - list->content->position().y, -160);
    player.wheel("list", {0, -2});  // 120 down
    // The view now spans 120 to 370. Row 2 ends at exactly 120 and still counts; row 7 begins at
    // 320.
    EXPECT_EQ(shown(), "2 3 4 5 6 7 ");
    // Rows 2 to 5 were kept: only 6 and 7 were added to the first six.
    EXPECT_EQ(rows->made, 8);
    list->setVerticalPosition(0);
    // Position 0 is the bottom, 4750 to 5000; row 95 spans 4720 to 4800 and is the first to reach
    // into it.
    EXPECT_EQ(shown(), "95 96 97 98 99 ");
    list->setVerticalPosition(1);
    EXPECT_EQ(shown(), "0 1 2 3 4 5 ");

    list->initialize(std::make_shared<Rows>(sheet, 0));
    EXPECT_EQ(shown(), "");
    // The old adaptor must get back every row it made, even though another has replaced it.
    EXPECT_EQ(rows->destroyed, rows->made);
}

}  // namespace
