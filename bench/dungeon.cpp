// The search for a route beside a plain one; and a large floor, drawn and built, beside the least that would do.

#include <benchmark/benchmark.h>

#include <random>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/device/Preferences.h"
#include "engine/window/Application.h"
#include "framework/ugui/Manager.h"
#include "game/common/settings/graphics.h"
#include "game/features/dungeon/Path.h"
#include "game/scenes/Dungeon/stage/Stage.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove;
using namespace Ashgrove::Game::Dungeon;
using namespace Ashgrove::Game::DungeonStage;

namespace {

// Each cell opens to the east or to the south, and some both ways; the stairs are in the last.
Grid maze(int size) {
    using namespace MapUnitFlag;
    // The fixed seed gives the same maze for the same size each time, so searchRoute and
    // searchRoutePlainly walk the same floor.
    std::mt19937 dice(5);
    std::vector<int64_t> words;
    for (int pos = 0; pos < size * size; ++pos) {
        // Cells are numbered row by row. With size 20, cell 19 is the first on the eastern edge
        // (19 % 20 == 19) and cell 380 the first on the southern one (380 / 20 == 19).
        const bool isEast = pos % size == size - 1, isSouth = pos / size == size - 1;
        int64_t word = NormalFloor | FootPrint | PillarSE | WNorthBit | WWestBit;
        word |= (isEast ? WEastBit : 0) | (isSouth ? WSouthBit : 0) | (dice() % 8 == 0 ? LightSet : 0);
        // An inner cell gets at most one of the two walls, and about one in six gets neither.
        // Cells on an edge keep their other side open, so going east or south from anywhere ends
        // in the last cell. The plain search below relies on that.
        if (!isEast && !isSouth && dice() % 6 != 0) word |= dice() % 2 ? WEastBit : WSouthBit;
        // A door goes only where no eastern wall stands.
        if (!(word & WEastBit) && dice() % 20 == 0) word |= DEastBit;
        words.push_back(word);
    }
    words.back() |= Stairs;
    return {size, size, words};
}

void searchRoute(benchmark::State& state) {
    const Grid grid = maze(20);
    const Path path(grid);
    for (auto _ : state) benchmark::DoNotOptimize(path.SearchBreadthFirst(0, Path::Goal::FloorGoal));
}
BENCHMARK(searchRoute);

// A breadth-first search over ready-made lists of neighbours. They are built before the timed
// loop, so only the search itself and its three vectors are measured.
void searchRoutePlainly(benchmark::State& state) {
    const Grid grid = maze(20);
    std::vector<std::vector<int>> graph(size_t(grid.GetMapSize()));
    for (int pos = 0; pos < grid.GetMapSize(); ++pos)
        for (const Direction way : {Direction::South, Direction::East, Direction::West, Direction::North})
            if (grid.CanMove(pos, way)) graph[size_t(pos)].push_back(*grid.neighbour(pos, way));
    for (auto _ : state) {
        std::vector<int> parents(graph.size(), -1), queue{0}, route;
        // A cell is queued at most once, so this capacity is enough for the whole search.
        queue.reserve(graph.size());
        // -1 marks a cell not yet seen. The start is its own parent, which keeps it from being
        // queued again.
        parents[0] = 0;
        size_t next = 0;
        // Nothing checks for the end of the queue: the loop needs stairs that can be reached from
        // cell 0, as maze() provides.
        for (; !grid.has(queue[next], MapUnitFlag::Stairs); ++next)
            for (const int to : graph[size_t(queue[next])])
                if (parents[size_t(to)] < 0) {
                    parents[size_t(to)] = queue[next];
                    queue.push_back(to);
                }
        // Follows the parents back from the stairs. The start is left out and the stairs are kept:
        // with parents 21 -> 20 -> 0 this collects 21, 20, which the reversal turns into 20, 21.
        for (int cell = queue[next]; cell != 0; cell = parents[size_t(cell)]) route.push_back(cell);
        std::ranges::reverse(route);
        benchmark::DoNotOptimize(route);
    }
}
BENCHMARK(searchRoutePlainly);

// A window with a floor of 15 by 15 in it, and the party in its middle.
struct Vault {
    explicit Vault(Common::Context::GraphicsQualityLevel quality = Common::Context::GraphicsQualityLevel::High) {
        engine::Resources::mountContent("content");
        engine::Resources::mountFolder("content/bundles/gd_stg_00.scene");
        listAll();
        Common::Context::SetGraphicsQuality(quality);
        ZORNFW::uGUI::Manager::Initialize(Node::create("ui"), {});
        prepare();
        build();
    }
    // Replaces the scene and the hud with fresh ones that hold no floor yet. On the first call
    // both are still null, so there is nothing to destroy.
    void prepare() {
        for (const auto& old : {scene, hud})
            if (old) old->destroyNow();
        scene = engine::Template::find("gd_stg_00")->create();
        hud = ZORNFW::uGUI::Manager::Create("Prefabs/Dungeon/dungeon_ui");
        hud->setActive(false);
        stage = scene->below<Stage>().at(0);
    }
    // Needs a fresh prepare() before it. The two are separate so that buildFloor can time this
    // half alone.
    void build() {
        stage->Initialize({.grid = grid, .init_pos = middle}, hud->below<MapView>(true).at(0));
        stage->CullingCheck(middle);
        // The direction is dereferenced unchecked, so the middle cell must have an open side.
        stage->camera()->SetCam(stage->GetPos(middle) + glm::vec3(0, 0.15f, 0), Rot(*grid.GetOpenDirection(middle)));
    }
    // Counts the node itself and everything below it, by recursion.
    int countNodes(const Node& node) const {
        int count = 1;
        for (const auto& child : node.children()) count += countNodes(*child);
        return count;
    }
    // Reading the picture waits until it is drawn.
    void draw(benchmark::State& state) {
        for (int frame = 0; frame < 3; ++frame) application.step(0.3f);  // compiles shaders, and lights the lanterns
        for (auto _ : state) {
            application.step(1 / 30.0f);
            benchmark::DoNotOptimize(application.picture());
        }
    }

    // Row 7, column 7, both counted from 0: 7 * 15 + 7 = 112. It has to change along with the size
    // of the grid.
    static constexpr int middle = 112;
    const Grid grid = maze(15);
    // Members are made in this order and destroyed in reverse: the folder must exist before the
    // preferences take their path from it, and it outlives both them and the application.
    TemporaryFolder folder;
    engine::Preferences preferences{folder.path / "preferences.xml"};
    engine::Application application{"Floor"};
    Ref<Node> scene, hud;
    Ref<Stage> stage;
};

void drawFloor(benchmark::State& state) { Vault(Common::Context::GraphicsQualityLevel(state.range())).draw(state); }
// Real time includes the wait for the picture, which processor time could leave out.
BENCHMARK(drawFloor)->ArgName("quality")->Arg(0)->Arg(2)->Unit(benchmark::kMillisecond)->UseRealTime();

void drawFloorAsOneMesh(benchmark::State& state) {
    Vault vault;
    Faces faces;
    const auto parts = vault.scene->below<Masonry>();
    for (const auto& part : parts)
        for (engine::MeshVertex corner : part->mesh->vertices) {
            corner.position = part->node().toWorld(corner.position);
            faces.push_back(corner);
        }
    const auto whole = Node::create("whole", vault.scene)->add<Masonry>();
    whole->materials = parts[0]->materials;
    whole->show(faces);
    // Otherwise the stage's own pieces would be drawn along with the merged mesh.
    for (const auto& other : vault.stage->node().below<engine::Renderable>()) other->setEnabled(false);
    vault.draw(state);
}
BENCHMARK(drawFloorAsOneMesh)->Unit(benchmark::kMillisecond)->UseRealTime();

void buildFloor(benchmark::State& state) {
    Vault vault;
    for (auto _ : state) {
        // Loading a fresh scene is kept off the clock; only laying the floor into it counts.
        state.PauseTiming();
        vault.prepare();
        state.ResumeTiming();
        vault.build();
    }
}
BENCHMARK(buildFloor)->Unit(benchmark::kMicrosecond);

void buildFloorOfBareNodes(benchmark::State& state) {
    Vault vault;
    // Vault's constructor has already built the floor, so this counts the nodes with it. prepare()
    // then brings back the unbuilt state, and subtracting that leaves what build() adds: 900
    // before and 200 after would give 700. The order of these three lines matters.
    int count = vault.countNodes(*vault.scene) + vault.countNodes(*vault.hud);
    vault.prepare();
    count -= vault.countNodes(*vault.scene) + vault.countNodes(*vault.hud);
    for (auto _ : state) {
        const auto root = Node::create("floor");
        for (int i = 0; i < count; ++i) Node::create("piece", root);
        state.PauseTiming();
        root->destroyNow();
        state.ResumeTiming();
    }
    state.counters["nodes"] = count;
}
BENCHMARK(buildFloorOfBareNodes)->Unit(benchmark::kMicrosecond);

}  // namespace
