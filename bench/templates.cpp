#include <benchmark/benchmark.h>

#include "engine/ComponentTable.h"
#include "engine/Resources.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "engine/components.h"

using namespace engine;

namespace {

// A screen with some 90 nodes, from the file that is known already.
void makeScreen(benchmark::State& state) {
    Resources::mountContent("content");
    addComponents(ComponentTable::shared());
    World world;
    const auto screen = Template::find("Prefabs/gallery");
    for (auto step : state) {
        const Ref<Node> root = screen->create();
        state.PauseTiming();
        root->destroyNow();
        world.step(0);
        state.ResumeTiming();
    }
}
BENCHMARK(makeScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
