// A frame of the whole client in a fight of five against five, while a skill falls on all and while it waits for a
// command. Its own time is to be at most twenty times that of dearImGui. Drawn by the software driver it is to take at
// most 33 ms: under the skill at the lowest quality, and waiting at the normal one.
#include <benchmark/benchmark.h>

#include "engine/space/Camera.h"
#include "engine/space/DrawList.h"
#include "game/common/settings/graphics.h"
#include "server/people.h"
#include "tests/play/hud/Fight.h"

namespace {

using namespace Ashgrove;
using Quality = Common::Context::GraphicsQualityLevel;

constexpr int fireOnAll = 121;
constexpr float chant = 1.5f;  // seconds before the flames
constexpr int framesOfFlames = 45, casts = 3;

class FiveAgainstFive : public tests::Fight {
public:
    explicit FiveAgainstFive(Quality quality) {
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        begin("Home");
        Common::Context::SetGraphicsQuality(quality);
        enterQuest(1, lineUp, GameServer::guestHelper);
    }

    void rest(benchmark::State& state) {
        awaitCommand();
        phone->application().picture();  // the first one makes the shaders
        for (auto _ : state) {
            phone->application().step(1 / 30.0f);
            benchmark::DoNotOptimize(phone->application().picture());
        }
    }

    // Each round of the benchmark is one frame of the flames.
    void measure(benchmark::State& state, const std::function<void(engine::Application&)>& show) {
        int frame = 0;
        for (auto _ : state) {
            if (frame++ % framesOfFlames == 0) {
                state.PauseTiming();
                cast();
                show(phone->application());  // the first one makes the shaders
                state.ResumeTiming();
            }
            phone->application().step(1 / 30.0f);
            show(phone->application());
        }
        state.counters["party"] = battle().model.PlayerGroup().LiveCount();
        state.counters["enemies"] = battle().model.EnemyGroup().LiveCount();
    }

private:
    static void lineUp(Entry& entry) {
        auto& enemies = entry.enemies.entries();
        for (size_t model = 0; enemies.size() < 5; ++model) {
            enemies.push_back(std::make_shared<Http::Battle::SCDevilEnemy>(*enemies[model]));
            enemies.back()->uniq += 1000 * int64_t(enemies.size());
        }
        standOff(entry);
        for (auto& devil : entry.parties[0]->devils) devil.skl[0]->id = fireOnAll;
    }

    void cast() {
        for (auto* unit : battle().model.PlayerGroup()) unit->incMP(unit->MPMax());
        awaitCommand();
        player().tap(hud()->command->skills[0]->node().name());
        player().wait(chant);
    }

    void TestBody() override {}
};

// Up to where the graphics card takes over.
void battleFrameOwnTime(benchmark::State& state) {
    engine::DrawList list([](const engine::Material&) { return 0; });
    FiveAgainstFive(Quality::High).measure(state, [&](engine::Application&) {
        for (const engine::Camera* camera : engine::Listed<engine::Camera>::all())
            if (camera->isLive()) benchmark::DoNotOptimize(list.see(*camera).size());
    });
}
BENCHMARK(battleFrameOwnTime)->Iterations(framesOfFlames* casts)->Unit(benchmark::kMicrosecond);

// At the quality Low, Normal and High. Fetching the picture is part of it, since only that waits for the driver.
// The processor's time is that of all threads together.
void battleFrameDrawn(benchmark::State& state) {
    FiveAgainstFive(Quality(state.range(0))).measure(state, [](engine::Application& application) {
        benchmark::DoNotOptimize(application.picture());
    });
}
BENCHMARK(battleFrameDrawn)
    ->DenseRange(0, 2)
    ->Iterations(framesOfFlames* casts)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);

void battleWaiting(benchmark::State& state) { FiveAgainstFive(Quality(state.range(0))).rest(state); }
BENCHMARK(battleWaiting)
    ->DenseRange(0, 2)
    ->Iterations(framesOfFlames)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
