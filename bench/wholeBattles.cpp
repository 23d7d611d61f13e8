/*
 * Times battles that run from a made-up entry reply to the result. play() sets up a party and the
 * first wave, steps Control until onResult is called, and returns the phase reached, which is
 * counted as turns; Server makes up the later waves on the spot, with no network.
 */
#include <benchmark/benchmark.h>

#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/flow/Control.h"
#include "game/http/master/master.h"
#include "packer/tables.h"

// Battles of three waves between computer players, without a picture, each thread with its own.

namespace Ashgrove::Scenes::Battle {

namespace {

using namespace Http::Battle;

template <class Record>
void add(Http::Array<Record>& side, int kind) {
    auto record = std::make_shared<Record>();
    static_cast<Http::Devil::SCDevil&>(*record) = Http::Devil::SCDevil(*Common::Context::FindDevil(kind));
    // The size before adding numbers the records: 1 to 4 for the party, 100 to 102 for a wave's
    // enemies, so the two sides share no number.
    record->uniq = int64_t(side.size()) + (std::is_same_v<Record, SCDevilEnemy> ? 100 : 1);
    record->pressturn = 1;
    side.entries().push_back(record);
}

void fill(BattleNextResponse& reply, int wave) {
    reply.wave = wave;
    reply.wave_max = 3;
    // Wave 1 brings kinds 106 to 108, wave 3 brings 116 to 118; the remainder keeps them between
    // 101 and 120.
    for (int i = 0; i < 3; ++i) add(reply.enemies, 101 + (wave * 5 + i) % 20);
}

struct Server : Connect {
    Task<Answer<BattleNextResponse>> RequestNext(const Model& model) override {
        const auto reply = std::make_shared<BattleNextResponse>();
        fill(*reply, model.wave().wave + 1);
        co_return {reply};
    }
};

int play(int seed) {
    const auto reply = std::make_shared<BattleEntryResponse>();
    fill(*reply, 1);
    const auto party = std::make_shared<SCParty>();
    for (const int kind : {120, 119, 118, 117}) add(party->devils, kind);
    reply->parties.entries().push_back(party);

    GameManager battle({.response = reply});
    battle.random.srand(seed);
    battle.chance.seed(uint64_t(seed));
    Show show;
    Server server;
    ComputerPlayer computer;
    Control control(battle, show, server, computer);
    control.isAuto = true;
    bool isOver = false;
    control.onResult = [&] { isOver = true; };
    // A battle that finds no end is given up at phase 1000.
    for (control.start(); !isOver && battle.phase() < 1000;) control.step();
    return battle.phase();
}

// Of this thread, so that it says the same on a busy machine.
double processorTime() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

void wholeBattles(benchmark::State& state) {
    // One thread loads for all; the others wait for it at the start of the timed loop, and play()
    // is called only inside that.
    if (state.thread_index() == 0) Packing::loadMasterData("content");
    // Thread 1 begins with seed 100001, so threads repeat each other's seeds only after 100000
    // battles of their own.
    int seed = state.thread_index() * 100000, turns = 0;
    const double before = processorTime();
    for (auto _ : state) turns += play(++seed);
    using benchmark::Counter;
    state.counters["secondsPerTurn"] = Counter((processorTime() - before) / turns, Counter::kAvgThreads);
    state.counters["battles"] = Counter(double(state.iterations()), Counter::kIsRate);
}
BENCHMARK(wholeBattles)->ThreadRange(1, 8)->UseRealTime();

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
