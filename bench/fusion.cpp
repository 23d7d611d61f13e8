// The search for all that a box of 500 devils of 250 kinds can make is to take at most twice as long as sorting what it
// finds. The race chart at its largest stands beside what Dear ImGui takes for the same table.
#include <benchmark/benchmark.h>
#include <imgui.h>

#include <random>

#include "app/lists.h"
#include "bench/drawing.h"
#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/scenes/Fusion/Chart/View.h"

namespace {

using namespace Ashgrove;
using namespace Game::Fusion;

// There must be at least 250 kinds, since fullBox() uses the ids 1 to 250.
constexpr int races = 28, kinds = 300;
constexpr const char* raceName = "Race";

// The fixed seed makes each call return the same chart, so the search and the sorting yardstick
// deal with the same set of results.
FusionChart largestChart() {
    std::mt19937 dice(1);
    Array<const SCBD> devils;
    for (int id = 1; id <= kinds; ++id) {
        const auto kind = std::make_shared<SCBD>();
        kind->id = id;
        kind->race = 1 + int(dice() % races);
        kind->grade = 1 + int(dice() % 99);
        devils.entries().push_back(kind);
    }
    Array<int> table;
    // One cell for each unordered pair of races, a race with itself included: 28 * 29 / 2 = 406.
    for (int cell = 0; cell < races * (races + 1) / 2; ++cell) table.entries().push_back(1 + int(dice() % races));
    Common::Context::Master master;
    master.devil = {devils, &SCBD::id};
    master.fusion_chart = std::make_shared<Http::Fusion::SCChart>(races, table);
    return FusionChart(master, {});
}

// Each of the ids 1 to 250 comes twice, as i = 0 and i = 250 both give 1. The shuffle keeps the
// search from getting them in order.
std::vector<int> fullBox() {
    std::vector<int> ids;
    for (int i = 0; i < 500; ++i) ids.push_back(1 + i % 250);
    std::ranges::shuffle(ids, std::mt19937(2));
    return ids;
}

void searchFusions(benchmark::State& state) {
    const FusionChart chart = largestChart();
    const auto box = fullBox();
    for (auto _ : state) benchmark::DoNotOptimize(chart.Search(box));
    // Tells how many results one search yields, which is also how many triples sortAsManyTriples
    // sorts.
    state.counters["pairs"] = double(chart.Search(box).size());
}
BENCHMARK(searchFusions)->Unit(benchmark::kMicrosecond);

void sortAsManyTriples(benchmark::State& state) {
    std::vector<std::tuple<int, int, int>> triples;
    for (const Pair& pair : largestChart().Search(fullBox())) triples.emplace_back(pair.res, pair.a, pair.b);
    // Removes whatever order the search left, which could make the sorting cheaper.
    std::ranges::shuffle(triples, std::mt19937(3));
    for (auto _ : state) {
        // Sorting works in place, so each round needs a new unsorted copy. Making it is part of
        // the measured time.
        auto sorted = triples;
        std::sort(sorted.begin(), sorted.end());
        benchmark::DoNotOptimize(sorted);
    }
}
BENCHMARK(sortAsManyTriples)->Unit(benchmark::kMicrosecond);

// The client's side of a frame, up to where the graphics card takes over.
struct ChartScreen {
    // The content is mounted and the manager initialized here, before open() asks that manager for
    // a prefab.
    ChartScreen() {
        engine::Resources::mountContent("content");
        listAll();
        ZORNFW::uGUI::Manager::Initialize(Node::create("ui"), {});
    }
    void open() {
        view = ZORNFW::uGUI::Manager::Create<Scenes::Fusion::Chart::View>("Prefabs/Fusion/Double/Chart/chart_ui", {});
        view->Setup(chart);
        // Every text gets the same word that the Dear ImGui table shows, so both sides lay out
        // equal labels.
        for (const auto& text : view->node().below<engine::Text>()) text->setText(raceName);
        frame();
    }
    // Steps the world first, so that the canvas is painted with the changes made since the last
    // frame.
    void frame() {
        world.step(1 / 30.0f);
        view->node().outermost<engine::Canvas>()->paint(painter);
    }

    engine::World world;
    const FusionChart chart = largestChart();
    Ref<Scenes::Fusion::Chart::View> view;
    VertexCounter painter;
};

void openRaceChart(benchmark::State& state) {
    ChartScreen screen;
    for (auto _ : state) {
        screen.open();
        // Destroyed inside the timed loop: the figure covers opening, the first frame and taking
        // the view down again.
        screen.view->node().destroyNow();
    }
}
BENCHMARK(openRaceChart)->Unit(benchmark::kMicrosecond);

void scrollRaceChart(benchmark::State& state) {
    ChartScreen screen;
    screen.open();
    screen.view->scrollGrid->onTouched();
    float way = 0;
    for (auto _ : state) {
        // Moves 7 units a frame and wraps at 600: after 595 comes 602, which becomes 2. The list
        // then jumps back instead of running off its end.
        way = std::fmod(way + 7, 600.0f);
        screen.view->scrollGrid->content->rect()->setAnchoredPosition({-way, way});
        screen.frame();
    }
    // The painter keeps only its latest count, so this describes the last frame.
    state.counters["vertices"] = double(screen.painter.vertices);
}
BENCHMARK(scrollRaceChart)->Unit(benchmark::kMicrosecond);

void raceChartInDearImGui(benchmark::State& state) {
    const DearImGui context;
    for (auto _ : state) {
        ImGui::NewFrame();
        ImGui::SetNextWindowPos({0, 0});
        ImGui::SetNextWindowSize(ImGui::GetIO().DisplaySize);
        ImGui::Begin("screen", nullptr, ImGuiWindowFlags_NoDecoration);
        // EndTable may be called only if BeginTable returned true, whereas End below must follow
        // Begin in either case.
        if (ImGui::BeginTable("chart", races + 1, ImGuiTableFlags_ScrollX | ImGuiTableFlags_ScrollY)) {
            ImGui::TableSetupScrollFreeze(1, 1);
            // 29 by 29 cells, a row and a column of headings included, make 841 buttons. All are
            // submitted in each frame, even those scrolled out of sight.
            for (int cell = 0; cell < (races + 1) * (races + 1); ++cell) {
                ImGui::TableNextColumn();
                ImGui::Button(raceName, {97, 55});
            }
            ImGui::EndTable();
        }
        ImGui::End();
        ImGui::Render();
    }
    // The draw data stays valid after Render until the next NewFrame, so the last frame can still
    // be read here.
    state.counters["vertices"] = ImGui::GetDrawData()->TotalVtxCount;
}
BENCHMARK(raceChartInDearImGui)->Unit(benchmark::kMicrosecond);

}  // namespace
