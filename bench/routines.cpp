// What a frame costs with many routines that wait, beside as many plain virtual calls.
#include <benchmark/benchmark.h>

#include "engine/world/World.h"

using namespace engine;

namespace {

// Shared by all three benchmarks, so their times can be compared directly.
constexpr int count = 1000;

struct Idler : Component {
    // Never finishes: each time it is resumed it goes straight back to waiting for the next frame.
    Routine wait() {
        while (true) co_await nextFrame;
    }
};

struct Worker : Component {
    void update() override { benchmark::DoNotOptimize(++calls); }
    int calls = 0;
};

// All the routines run on a single component, so the step is spent on resuming them rather than on
// visiting many nodes.
void waitingRoutines(benchmark::State& state) {
    World world;
    const auto idler = Node::create("idler")->add<Idler>();
    for (int i = 0; i < count; ++i) idler->run(idler->wait());
    for (auto _ : state) world.step(1 / 30.0f);
}
BENCHMARK(waitingRoutines);

struct Callee {
    virtual ~Callee() = default;
    virtual void call() = 0;
    int calls = 0;
};
struct Up : Callee {
    void call() override { benchmark::DoNotOptimize(++calls); }
};
// A second override, so that the calls through Callee don't all lead to the same function.
struct Down : Callee {
    void call() override { benchmark::DoNotOptimize(--calls); }
};

void virtualCalls(benchmark::State& state) {
    std::vector<std::unique_ptr<Callee>> callees;
    for (int i = 0; i < count / 2; ++i) callees.push_back(std::make_unique<Up>());
    for (int i = 0; i < count / 2; ++i) callees.push_back(std::make_unique<Down>());
    for (auto _ : state)
        for (const auto& callee : callees) callee->call();
}
BENCHMARK(virtualCalls);

// Here each component has a node of its own, so the time includes reaching 1,000 nodes as well as
// calling update().
void updates(benchmark::State& state) {
    World world;
    for (int i = 0; i < count; ++i) Node::create("worker")->add<Worker>();
    for (auto _ : state) world.step(1 / 30.0f);
}
BENCHMARK(updates);

}  // namespace
