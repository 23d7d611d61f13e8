/*
 * Times the making of a screen's nodes from a template that was looked up before the loop.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/Resources.h"
#include "engine/templates/Template.h"
#include "engine/templates/components.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"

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
        // Taking the screen down is off the clock, but needed in each round, or the nodes would
        // pile up in the world.
        state.PauseTiming();
        root->destroyNow();
        world.step(0);
        state.ResumeTiming();
    }
}
BENCHMARK(makeScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
