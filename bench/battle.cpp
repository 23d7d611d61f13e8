/*
 * Times a single attack through the battle rules alone, with no screen, and counts its heap
 * allocations by replacing the global operator new. The fight of four against four is built once
 * from the master data; then each round lets the next devil attack.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <random>

#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/targets.h"
#include "game/http/master/master.h"
#include "packer/tables.h"

// A plain attack, from the command to the icon that it costs, takes no longer than 300 draws of std::mt19937, and
// allocates nothing.

static thread_local size_t allocations = 0;
// Counts for the whole program, the standard library included, since the default array form ends
// up here too. The counter is per thread, so work on other threads isn't seen.
void* operator new(size_t size) {
    ++allocations;
    return std::malloc(size);
}
// Both forms must free what malloc gave.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace Ashgrove::Scenes::Battle {

namespace {

template <class Record>
std::shared_ptr<Record> devil(int kind) {
    auto record = std::make_shared<Record>();
    // Only the part shared by players and enemies is copied from the master; the fields below are
    // set by hand.
    static_cast<Http::Devil::SCDevil&>(*record) = Http::Devil::SCDevil(*Common::Context::FindDevil(kind));
    record->pressturn = 4;
    record->is_awk = true;
    return record;
}

void attack(benchmark::State& state) {
    Packing::loadMasterData("content");
    Http::Battle::BattleEntryResponse reply;
    auto party = std::make_shared<Http::Battle::SCParty>();
    for (const int kind : {120, 119, 118, 117})
        party->devils.entries().push_back(devil<Http::Battle::SCDevilPlayer>(kind));
    for (const int kind : {103, 106, 110, 112})
        reply.enemies.entries().push_back(devil<Http::Battle::SCDevilEnemy>(kind));
    party->summoner = std::make_shared<Http::Summoner::SCSummoner>();
    party->summoner->skl = {505, 506, 519, 526, 529, 532, 534};
    reply.parties.entries().push_back(party);

    GameManager battle({.response = std::make_shared<Http::Battle::BattleEntryResponse>(reply)});
    battle.model.init();
    ModelGroup& side = battle.model.PlayerGroup();
    Action action(battle);
    const auto run = [&](int place) {
        // Turns run out after a few attacks; refilling them lets the rounds go on without end.
        if (side.PressTurn.isEmpty()) side.PressTurn.reset(0, 0);
        ModelDevil& unit = *side.getUnitByIndex(place);
        action.reset();
        action.unitEffect.unit = &unit;
        action.command.SetAttack(unit);
        selectTarget(action, place, side, battle.model.EnemyGroup());
        ActionEffect::calcAction(action);
        ActionEffect::consumeTurn(action);
    };
    int i = 0;
    // Lets buffers grow before the count is taken. i & 3 walks through places 0 to 3; the timed
    // loop begins with 1001 & 3 = 1.
    for (; i < 1000; ++i) run(i & 3);
    const size_t before = allocations;
    for (auto _ : state) run(++i & 3);
    // This is the sum over all timed rounds, not an average.
    state.counters["allocations"] = double(allocations - before);
}
BENCHMARK(attack);

void draws(benchmark::State& state) {
    std::mt19937 generator;
    for (auto _ : state)
        for (int i = 0; i < 300; ++i) benchmark::DoNotOptimize(generator());
}
BENCHMARK(draws);

}  // namespace
}  // namespace Ashgrove::Scenes::Battle
