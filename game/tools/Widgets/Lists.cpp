/*
 * Fills the scrolling lists with enough rows to show whether they are reused and placed properly.
 * Two lists share number() for their rows, a third takes its measures from Stairs, and a
 * conversation computes the height of its cells from their index. The pager names its pages with
 * the same helper as the rows.
 */
#include "game/tools/Widgets/Lists.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/templates/Template.h"
#include "game/common/ui/ListItemGradation.h"
#include "game/common/ui/flytext/View.h"

namespace Ashgrove::Scenes::Widgets {
namespace {

namespace FlyText = Common::UI::FlyText;
using engine::Node;
using engine::Ref;

constexpr int many = 10000, lines = 100;

// Puts a name on a row that tells it when it is tapped.
void name(const Ref<Node>& row, const std::string& name) {
    // The row must have a text somewhere below it; the button is optional.
    row->below<engine::Text>().front()->setText(name);
    if (const auto button = row->get<engine::Button>()) {
        // The same row can be named again when a list updates it; without this a tap would also
        // report its earlier names.
        button->onClick.clear();
        button->onClick.add([name] { FlyText::View::Add("click: " + name); });
    }
}
void number(int index, const Ref<Node>& row) { name(row, "No. " + std::to_string(index + 1)); }

// Rows that are high by turns.
struct Stairs : Utility::DynamicScrollRect::IListAdaptor {
    int getOverCount() override { return 2; }
    int size() override { return many; }
    float getTotalHeight() override { return getTop(many); }
    // Repeats 50, 75 and 100.
    float getHeight(int index) override { return float(50 + index % 3 * 25); }
    float getTop(int index) override {
        // Three rows, 75 high on average, and their three gaps make 243.
        constexpr int three = 3 * (50 + 25) + 3 * 6;
        // Whole groups are skipped at once and the rest is added up, at most two rows: index 4
        // lies at 243 + 50 + 6 = 299.
        float top = float(index / 3 * three);
        for (int i = 0; i < index % 3; ++i) top += getHeight(i) + getSpacing();
        return top;
    }
    float getSpacing() override { return 6; }
    Ref<Node> create(int index) override {
        const Ref<Node> row = engine::Template::find("Prefabs/Widgets/row")->create();
        row->rect()->setAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
        row->rect()->setPivot({0.5f, 0.5f});
        // Keeps the template's width and sets just the height, which has to agree with getTop().
        row->rect()->setSizeDelta({row->rect()->sizeDelta().x, getHeight(index)});
        number(index, row);
        return row;
    }
    void destroy(const Ref<Node>& row) override { row->destroy(); }
};

}  // namespace

void Line::UpdateContent(const std::string& text, int index) {
    txt->setText(text);
    node().below<Common::UI::ListItemGradation>().front()->Setup(index, lines);
}

void Conversation::started() {
    TableViewController::started();
    for (int i = 1; i <= lines; ++i) {
        std::string text = "No. " + std::to_string(i);
        // Adds up to three lines: "No. 1" has two in all, "No. 3" four and "No. 4" one.
        for (int more = i % 4; more > 0; --more) text += "\n...";
        tableData.push_back(text);
    }
    // Needs the finished data, so it follows the loop.
    UpdateContents();
}

// Has to match the line breaks made in started(), where the numbers start at 1: index 0 has one
// extra line and gets 44 + 26 = 70, index 3 has none and gets 44.
float Conversation::CellSizeAtIndex(int index) const { return float(44 + (index + 1) % 4 * 26); }

void Lists::started() {
    for (const auto& list : {rows, stops}) {
        list->onStartItem = list->onUpdateItem = number;
        list->Setup(many, 0);
    }
    dynamic->initialize(std::make_shared<Stairs>());
    // Set before Setup(), so that pages reported during the setup get their names.
    pages->onChange = [](int page, const Ref<Node>& node) { name(node, "page " + std::to_string(page + 1) + " / 3"); };
    pages->Setup(3);
}

}  // namespace Ashgrove::Scenes::Widgets
