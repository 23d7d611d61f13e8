/*
 * Times a dialog from opening to closing in a world without a window, and reports how far the heap
 * has grown over the timed rounds.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/world/ComponentTable.h"
#include "engine/world/World.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/dialog/questions.h"

namespace {

using namespace Ashgrove::Common::UI;

// Only there to have a component on which the question can run.
struct Screen : engine::Component {};

// From its call to the moment when it has gone. Then the client has as much memory as before.
void openDialog(benchmark::State& state) {
    engine::World world;
    engine::Resources::mountContent("content");
    Ashgrove::listAll();
    ZORNFW::uGUI::Manager::Initialize(engine::Node::create("ui"), {});
    const auto screen = engine::Node::create("screen")->add<Screen>();
    const auto openAndClose = [&] {
        screen->run(Ashgrove::reads("よろしいですか？"));
        world.step(0.5f);
        // Relies on the step above having made the view.
        world.find<Dialog::View>()->Close(0);
        // Two seconds of world time for the dialog to go away.
        for (int frame = 0; frame < 4; ++frame) world.step(0.5f);
    };
    // One-time allocations, such as caches, happen here and stay out of the difference.
    for (int i = 0; i < 100; ++i) openAndClose();
    const size_t before = mallinfo2().uordblks;
    for (auto _ : state) openAndClose();
    state.counters["bytes left behind"] = double(mallinfo2().uordblks) - double(before);
}
BENCHMARK(openDialog)->Iterations(1000);

}  // namespace
