/*
 * Works three kinds of lists with a simulated finger and wheel and reads back what can be seen:
 * ReuseScroll, which moves a given set of rows, TableViewController, which makes its rows from a
 * template, and PageView, which turns pages on two nodes. ListsTest provides a view of 200 by 300
 * and the content to scroll, and the fixtures derived from it add the list itself. The expected
 * rows follow from the sizes and the distance scrolled.
 */
#include <gmock/gmock.h>

#include "engine/assets/Resources.h"
#include "engine/canvas/Mask.h"
#include "engine/templates/Template.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/ugui/FixedScrollRect.h"
#include "framework/ugui/PageView.h"
#include "framework/ugui/ReuseScroll.h"
#include "framework/ugui/TableViewController.h"
#include "tests/support/Player.h"
#include "tests/support/Sheet.h"

using namespace ZORNFW::uGUI;
using engine::Node;
using engine::Ref;
using engine::ScrollView;
using testing::ElementsAre;

namespace {

struct ListsTest : testing::Test {
    engine::World world;
    tests::Sheet sheet;
    tests::Player player;
    Ref<Node> view = sheet.image("list", {0, 0}, {200, 300});
    Ref<Node> content = sheet.node("content", {0, 0}, {200, 100}, view);

    ListsTest() {
        view->add<engine::RectMask>();
        // Held at its top, the content has an anchored y of 0 at the start, which grows as the
        // list is scrolled: 200 means two rows of 100 further down.
        content->rect()->setAnchors({0.5f, 1}, {0.5f, 1});
        content->rect()->setPivot({0.5f, 1});
        player.wait(0.1f);
    }
    Ref<Node> row() {
        const auto row = sheet.text("row", "", {0, 0}, {100, 100}, content);
        row->node().rect()->setAnchors({0, 1}, {0, 1});
        row->node().rect()->setPivot({0, 1});
        return &row->node();
    }
    // For lists from left to right: the content starts at the left.
    void turnContent() {
        content->rect()->setAnchors({0, 1}, {0, 1});
        content->rect()->setPivot({0, 1});
    }
};

struct ReuseScrollTest : ListsTest {
    Ref<ScrollView> scroll;
    Ref<ReuseScroll> list;
    int fills = 0;

    void make(int items, int focus, int rows = 6) {
        // getOrAdd keeps a component that the test has set up beforehand, with loop or direction,
        // and lets a test call make() twice.
        scroll = view->getOrAdd<ScrollView>();
        scroll->content = content;
        list = view->getOrAdd<ReuseScroll>();
        list->size = 100;
        // One function serves both events, so fills counts starts and updates together.
        list->onStartItem = list->onUpdateItem = [this](int index, const Ref<Node>& row) {
            ++fills;
            row->get<engine::Text>()->setText("item " + std::to_string(index));
        };
        std::vector<Ref<Node>> slots;
        for (int i = 0; i < rows; ++i) slots.push_back(row());
        list->Setup(items, slots, focus);
        player.wait(0.1f);
    }
    // In the order in which they are seen.
    std::string items() const { return player.screen(); }
};

TEST_F(ReuseScrollTest, ShowsTheItemsUnderTheFinger) {
    make(100, 0);
    EXPECT_EQ(items(), "item 0\nitem 1\nitem 2\n");
    // The view now covers about 260 to 560, which touches items 2 to 5; back by 100 it is 160 to
    // 460, items 1 to 4.
    player.drag("list", {0, 260});
    EXPECT_EQ(items(), "item 2\nitem 3\nitem 4\nitem 5\n");
    player.drag("list", {0, -100});
    EXPECT_EQ(items(), "item 1\nitem 2\nitem 3\nitem 4\n");
}

TEST_F(ReuseScrollTest, GoesFarWithoutFillingWhatIsNotSeen) {
    make(10000, 0);
    fills = 0;
    list->Resize(10000, 9999);
    EXPECT_EQ(fills, 5 + 5);  // each once when it comes, and once more since all may have changed
    player.wait(0.1f);
    EXPECT_EQ(items(), "item 9997\nitem 9998\nitem 9999\n");
    list->Resize(10000, 0);
    player.wait(0.1f);
    EXPECT_EQ(items(), "item 0\nitem 1\nitem 2\n");
}

TEST_F(ReuseScrollTest, IsAsWideAsBeforeWhenItIsFilledAnew) {
    // Stretched between the view's sides with nothing added, the content is 200 wide. Clearing and
    // filling must leave that alone; the height comes from the items, 10 * 100.
    content->rect()->setAnchors({0, 1}, {1, 1});
    content->rect()->setSizeDelta({0, 0});
    make(10, 0);
    list->Clear();
    make(10, 0);
    EXPECT_EQ(content->rect()->size(), glm::vec2(200, 1000));
}

TEST_F(ReuseScrollTest, HidesTheRowsThatItHasNoItemsFor) {
    // Five of the six rows have no item and must not be seen, but Resize can bring them back.
    make(1, 0);
    EXPECT_EQ(items(), "item 0\n");
    list->Resize(3, 0);
    EXPECT_EQ(items(), "item 0\nitem 1\nitem 2\n");
    list->Resize(2, 0);
    EXPECT_EQ(items(), "item 0\nitem 1\n");
}

TEST_F(ReuseScrollTest, StandsStrangeNumbers) {
    make(1, 0);
    EXPECT_EQ(content->rect()->anchoredPosition().y, 0);
    list->Clear();
    make(0, 0);
    list->size = 0;
    list->Refresh();
    list->Clear();
    player.wait(0.1f);
    EXPECT_EQ(items(), "");
}

TEST_F(ReuseScrollTest, RunsOnWithoutAnEnd) {
    view->add<ScrollView>()->content = content;
    view->add<ReuseScroll>()->loop = true;
    make(3, 0);
    player.drag("list", {0, -100});
    // Indexes reach the callback as they are, not brought back into 0 to 2, so whoever fills the
    // rows must expect -1.
    EXPECT_EQ(items(), "item -1\nitem 0\nitem 1\nitem 2\n");
}

TEST_F(ReuseScrollTest, GoesSidewaysToo) {
    turnContent();
    view->add<ScrollView>()->content = content;
    view->add<ReuseScroll>()->direction = ReuseScroll::Direction::Horizontal;
    make(20, 19);
    EXPECT_EQ(items(), "item 18\nitem 19\n");
    // From 1800 the view goes back to about 1640 and touches items 16 to 18; the upward part of
    // the drag has no effect.
    player.drag("list", {160, 300});
    EXPECT_EQ(items(), "item 16\nitem 17\nitem 18\n");
}

TEST_F(ReuseScrollTest, ComesToRestOnAWholeItem) {
    std::vector<int> pages;
    const auto pager = view->add<FixedScrollRect>();
    // Both events write to the same list, so coming to rest leaves a page twice: 0, 0 at the
    // start, then 2, 2.
    pager->onPageIndexDecided = pager->onScrollStopped = [&](int page) { pages.push_back(page); };
    make(100, 0);
    // 170 is 1.7 rows, and the list settles on the nearest whole one, 2.
    player.drag("list", {0, 170});
    player.wait(2);
    EXPECT_THAT(pages, ElementsAre(0, 0, 2, 2));
    EXPECT_NEAR(content->rect()->anchoredPosition().y, 200, 1);
    pager->SetPage(7);
    player.wait(1);
    EXPECT_NEAR(content->rect()->anchoredPosition().y, 700, 1);
}

// Rows of the heights that they show.
struct HeightCell : TableViewCell<int> {
    void UpdateContent(const int& height, int index) override {
        node().get<engine::Text>()->setText(std::to_string(index) + ":" + std::to_string(height));
    }
};

class HeightTable : public TableViewController<int> {
public:
    void show(std::vector<int> heights) {
        tableData = std::move(heights);
        // Comes after the data is replaced, since the sizes of the cells are read from it.
        UpdateContents();
    }

protected:
    // The extent along the scrolling direction, so for columns it is a width. at() throws for an
    // index outside the data.
    float CellSizeAtIndex(int index) const override { return float(tableData.at(size_t(index))); }
};

struct TableViewTest : ListsTest {
    TableViewTest() {
        // The template below uses these names, so they have to be known before a row is made from
        // it.
        auto& components = engine::ComponentTable::shared();
        components.add<engine::Text>("Text").with("text", &engine::Text::text, &engine::Text::setText);
        components.element("text", {"Text"});
        components.add<HeightCell>("Test.HeightCell");
        source = engine::Resources::mount([](std::string_view name) -> std::optional<std::string> {
            if (!name.ends_with("Test/height.xml")) return {};
            return R"(<text anchor="top left" pivot="top left" size="200,10"><HeightCell/></text>)";
        });
        view->add<ScrollView>()->content = content;
        table->cellBase = "Prefabs/Test/height";
        table->padding.top = 10;
        table->spacing = 5;
    }
    ~TableViewTest() override {
        engine::Resources::unmount(source);
        engine::Template::forgetAll();
    }
    std::string rows() {
        player.wait(0.1f);
        std::string rows = player.screen();
        std::ranges::replace(rows, '\n', ' ');
        return rows;
    }
    int source;
    Ref<HeightTable> table = view->add<HeightTable>();
};

TEST_F(TableViewTest, LaysOutRowsOfDifferentHeights) {
    table->show({100, 50, 200, 400, 30, 30, 30, 30, 30, 30, 30, 30});
    EXPECT_EQ(content->rect()->size().y, 10 + 990 + 11 * 5);
    EXPECT_EQ(rows(), "0:100 1:50 2:200 ");
    // With the padding of 10 and gaps of 5, rows 0 to 2 begin at 10, 115 and 170, and row 3 at
    // 375, below the 300 of the view. So three of the twelve rows have nodes.
    EXPECT_EQ(content->childCount(), 3);
    player.wheel("list", {0, -6});  // 360 down
    // The view covers 360 to 660, and row 2, which ends at 370, is just still seen.
    EXPECT_EQ(rows(), "2:200 3:400 ");
    // 0 is the bottom and 1 the top. The view begins at 1055 - 300 = 755, and row 3 ends at 775.
    view->get<ScrollView>()->setVerticalPosition(0);
    EXPECT_EQ(rows(), "3:400 4:30 5:30 6:30 7:30 8:30 9:30 10:30 11:30 ");
    view->get<ScrollView>()->setVerticalPosition(1);
    EXPECT_EQ(rows(), "0:100 1:50 2:200 ");
    // More of them, and others, while they are seen.
    table->show({20, 40, 500});
    EXPECT_EQ(rows(), "0:20 1:40 2:500 ");
    table->Clear();
    table->show({});
    EXPECT_EQ(rows(), "");
}

TEST_F(TableViewTest, LaysOutColumnsToo) {
    turnContent();
    view->get<ScrollView>()->vertical = false;
    table->padding.left = 10;
    table->show({100, 60, 200, 400, 30});
    EXPECT_EQ(rows(), "0:100 1:60 2:200 ");
    // The whole is 10 + 790 + 4 * 5 = 820 wide, so the view begins at 620, inside column 3, which
    // ends at 785.
    view->get<ScrollView>()->setHorizontalPosition(1);
    EXPECT_EQ(rows(), "3:400 4:30 ");
}

TEST_F(TableViewTest, ShowsARowThatIsLargerThanTheView) {
    table->show({50, 2000, 50});
    // 600 down, inside row 1, with both its ends out of sight. The place has to outlast Clear, or
    // row 0 would be seen again.
    player.wheel("list", {0, -10});
    table->Clear();
    table->show({50, 2000, 50});
    EXPECT_EQ(rows(), "1:2000 ");
}

TEST_F(TableViewTest, StandsRowsWithoutHeight) {
    table->spacing = 0;
    // Without height or spacing, all 5000 rows lie at one place. The number of nodes has to stay
    // bounded all the same.
    table->show(std::vector<int>(5000));
    player.wheel("list", {0, -1});
    EXPECT_LE(content->childCount(), 302);
}

struct PageViewTest : ListsTest {
    Ref<PageView> pages = view->add<PageView>();
    std::string changes;
    PageViewTest() {
        pages->viewport = view;
        // Set before Setup, which already reports the first page, "0 on a".
        pages->onChange = [this](int page, const Ref<Node>& node) {
            changes += std::to_string(page) + " on " + node->name() + ", ";
        };
        pages->Setup(
            3, std::array{sheet.image("a", {0, 0}, {200, 300}, view), sheet.image("b", {0, 0}, {200, 300}, view)});
    }
    glm::vec2 place(const char* name) { return view->find(name)->rect()->anchoredPosition(); }
};

TEST_F(PageViewTest, TurnsInARing) {
    EXPECT_EQ(place("b"), glm::vec2(200, 0));
    // Backwards from page 0 comes page 2. Node b, which waited on the right, comes in from the
    // left while a leaves to the right.
    pages->Play(false);
    pages->Play(false);  // one at a time
    player.wait(0.1f);
    EXPECT_GT(place("a").x, 50);
    EXPECT_LT(place("b").x, -10);
    player.wait(1);
    EXPECT_EQ(place("b"), glm::vec2(0));
    EXPECT_FALSE(view->find("a")->isActive());
    player.flick("list", {-150, 20});
    // Lets the turn end, so that the next two flicks are refused for their own sake and not
    // because a turn is still running.
    player.wait(1);
    player.flick("list", {-150, 200});  // rather upwards
    player.flick("list", {-90, 0});     // not far enough
    player.flick("list", {150, 0});
    // Setup, the first Play, the first flick and the last one make the four entries; the second
    // Play and the two poor flicks leave none.
    EXPECT_EQ(changes, "0 on a, 2 on b, 0 on a, 2 on b, ");
}

}  // namespace
