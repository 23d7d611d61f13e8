/*
 * Times a scrolling list that shows many items through 14 reused rows. Each round moves the
 * content by one row and steps the world, and the list's callback writes the new text into a row.
 * Running it with 100 and with 10,000 items shows whether the length of the list matters.
 */
#include <benchmark/benchmark.h>

#include "engine/canvas/Mask.h"
#include "engine/world/World.h"
#include "framework/ugui/ReuseScroll.h"
#include "tests/support/Sheet.h"

using engine::Node;
using engine::Ref;

namespace {

// One row further in each frame, to the end of the list and back.
void scrollList(benchmark::State& state) {
    constexpr int rowHeight = 100;
    engine::World world;
    tests::Sheet sheet;
    const auto view = sheet.image("list", {0, 0}, {600, 1000});
    view->add<engine::RectMask>();
    const auto content = sheet.node("content", {0, 0}, {600, 0}, view);
    view->add<engine::ScrollView>()->content = content;
    const auto list = view->add<ZORNFW::uGUI::ReuseScroll>();
    list->size = rowHeight;
    // Adding 10000 keeps each number at five digits, so all texts are equally long.
    list->onStartItem = list->onUpdateItem = [](int index, const Ref<Node>& row) {
        row->get<engine::Text>()->setText("item " + std::to_string(10000 + index));
    };
    std::vector<Ref<Node>> rows;
    for (int i = 0; i < 14; ++i) rows.push_back(&sheet.text("row", "", {0, 0}, {600, rowHeight}, content)->node());
    // Ten rows of 100 fill the height of 1,000, so with 100 items the last place is 90, which
    // shows items 90 to 99.
    const int items = int(state.range(0)), last = items - 10;
    list->Setup(items, rows, 0);

    int place = 0, way = 1;
    for (auto _ : state) {
        place += way;
        if (place == 0 || place == last) way = -way;
        content->rect()->setAnchoredPosition({0, place * rowHeight});
        world.step(1 / 30.0f);
    }
}
BENCHMARK(scrollList)->Arg(100)->Arg(10000);

}  // namespace
