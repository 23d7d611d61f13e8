// The client's own time for a frame of two busy screens, which is to be at most ten times that of dearImGui; and the
// memory over twenty rounds of Home, quest, battle and result, which is to stay where it was after the second.
#include <benchmark/benchmark.h>

#include "engine/space/Camera.h"
#include "engine/space/DrawList.h"
#include "game/common/sound/bgm/Player.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/menu/Equalizer.h"
#include "game/scenes/DevilList/Argument.h"
#include "server/devils.h"
#include "server/stamina.h"
#include "tests/play/Journey.h"
#include "tests/support/heap.h"

namespace {

using namespace Ashgrove;

// Borrows a play test's player, phone and account. Three methods walk to a screen and then time
// frame() alone; playRounds times whole rounds of play.
class Sitting : public tests::Journey {
public:
    // The 0 keeps a driver that the environment names already.
    Sitting() { setenv("SDL_VIDEODRIVER", "offscreen", 0); }

    void watchHome(benchmark::State& state) {
        begin("Home");
        player().wait(3);
        for (auto _ : state) frame();
    }

    // A screen on which nothing else moves, with the equalizer of its menu bar or without.
    void watchFriends(benchmark::State& state, bool hasEqualizer) {
        begin("Friend");
        player().wait(3);
        // Frames without a spectrum would say nothing of the equalizer's cost, so the benchmark
        // gives up when none comes.
        if (!player().waitUntil([] { return !Sys::Sound::BGM::Player::GetSpectrum().empty(); }))
            return state.SkipWithError("no music plays");
        player().find("main_menu")->below<Game::Equalizer::View>().at(0)->node().setActive(hasEqualizer);
        for (auto _ : state) frame();
    }

    void scrollTheBox(benchmark::State& state) {
        // Counted before the list grows, so that i % kinds goes round the devils owned at first:
        // with 7 of them, the eighth one added is again like the first. There must be at least
        // one.
        const size_t kinds = own->devils.size();
        for (size_t i = 0; own->devils.size() < 1000; ++i)
            addDevil(*own, GameServer::makeDevil(own->devils[i % kinds]->id, int(i % 20) + 1));
        begin("Menu");
        Game::devilBox().SetOwnDevils(own->devils, 1000);
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::Backable(Ashgrove::Scenes::DevilList::Argument()));
        reach("DevilList");
        player().find("devil_" + std::to_string(own->devils[999]->uniq));
        player().wait(1);
        int frames = 0;
        for (auto _ : state) {
            // A swipe every 20 frames, off the clock. Ten go from 400 to 600 (frames is then 1 to
            // 181, and 181 / 200 is 0), the next ten from 400 to 200 (201 to 381), so the box is
            // pushed to and fro.
            if (frames++ % 20 == 0) {
                state.PauseTiming();
                player().slide({320, 400}, {320, frames / 200 % 2 ? 200 : 600}, 4);
                player().lift();
                state.ResumeTiming();
            }
            frame();
        }
    }

    void playRounds(benchmark::State& state) {
        begin("Home");
        std::vector<double> megabytes;
        for (auto _ : state) {
            playQuest();
            megabytes.push_back(double(heapInUse()) / 1e6);
        }
        // at(1) and at(9) throw with fewer than ten rounds; the registration below asks for 20.
        state.counters["MB after 2"] = megabytes.at(1);
        state.counters["MB after 10"] = megabytes.at(9);
        state.counters["MB after 20"] = megabytes.back();
    }

private:
    // Up to where the graphics card takes over.
    void frame() {
        // Game time goes on by a thirtieth of a second however long the work takes. The lists'
        // sizes go to DoNotOptimize so that the compiler can't leave out making them.
        phone->application().step(1 / 30.0f);
        for (const engine::Camera* camera : engine::Listed<engine::Camera>::all())
            if (camera->isLive()) benchmark::DoNotOptimize(list_.see(*camera).size());
    }

    // Begins and ends at Home, so that one round can follow another; the refill comes first so
    // that no round lacks the stamina for its quest.
    void playQuest() {
        refill(*own, GameServer::Stamina::AP, 20);
        player().tap(tests::text("main_menu_story"));
        reach("Map");
        player().tap("area_103/btn");
        player().tap("quest_10303");
        player().tap("helper_0");
        player().tap("btnBattle");
        reach("Battle");
        player().wait(5);
        player().waitUntil(Scenes::Battle::skipBattle);
        reach("Result");
        phone->readResult();
        reach("Map.QuestList");
        player().tap(tests::text("main_menu_open"));
        player().tap(tests::text("main_menu_home"));
        reach("Home");
        player().wait(3);
    }

    // GoogleTest leaves this pure virtual; with a body, even an empty one, a Sitting can be made
    // outside a test.
    void TestBody() override {}

    engine::DrawList list_{[](const engine::Material&) { return 0; }};
};

void homeFrame(benchmark::State& state) { Sitting().watchHome(state); }
BENCHMARK(homeFrame)->Iterations(2000)->Unit(benchmark::kMicrosecond);

void equalizerFrame(benchmark::State& state) { Sitting().watchFriends(state, true); }
BENCHMARK(equalizerFrame)->Iterations(2000)->Unit(benchmark::kMicrosecond);

// The same screen with the equalizer switched off: what equalizerFrame takes beyond this is the
// equalizer's share.
void equalizerFrameYardstick(benchmark::State& state) { Sitting().watchFriends(state, false); }
BENCHMARK(equalizerFrameYardstick)->Iterations(2000)->Unit(benchmark::kMicrosecond);

void devilBoxScrollingFrame(benchmark::State& state) { Sitting().scrollTheBox(state); }
BENCHMARK(devilBoxScrollingFrame)->Iterations(2000)->Unit(benchmark::kMicrosecond);

void questRounds(benchmark::State& state) { Sitting().playRounds(state); }
BENCHMARK(questRounds)->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
