// A tap and the automatic pick among 1,000 devils and 9,999 pieces. devilsYardstick is theirs, too: one stable sort of
// 1,000 numbers.
#include "game/features/growth/enhancing.h"

#include <benchmark/benchmark.h>

#include <random>

#include "game/http/master/master.h"

using namespace Ashgrove;
namespace Growth = Game::Growth;
namespace Enhancing = Growth::Enhancing;

namespace {

constexpr int boxSize = 1000, kinds = 300, iconsInSight = 64;

// Every devil is one that the pick may take, and a party holds each tenth.
struct Altar {
    Altar() {
        std::string rows;
        for (int id = 1; id <= kinds; ++id)
            rows += R"(,{"id":)" + std::to_string(id) + R"(,"org_id":)" + std::to_string(id) +
                    R"(,"rarity":1,"race":)" + std::to_string(id % 28) + '}';
        Common::Context::SetBaseData("data1", R"({"consts":{"devil_max_lv":[2,2]}})");
        Common::Context::SetBaseData("data2", R"({"dvl_lv":[0,0,1000000],"dvl":[)" + rows.substr(1) + "]}");

        std::mt19937 random(1);
        for (int uniq = 1; uniq <= boxSize; ++uniq) {
            Game::SCDevil& devil = *terms.stock.entries().emplace_back(std::make_shared<Game::SCDevil>());
            devil.uniq = uniq, devil.id = 1 + int(random() % kinds), devil.lv = 1 + int(random() % 20),
            devil.rarity = 1;
            if (uniq % 10 == 0) terms.parties.entries().push_back(uniq);
        }
        terms.rare_tbl = terms.cost_tbl = {10, 20};
        terms.devil_item = {
            std::make_shared<Growth::SCDevilItem>(Http::Item::SCItem{1, 9999}, kinds, Enhancing::ITEM_TYPE, 100)};
        stock = {terms, Enhancing::ITEM_TYPE};
        selection = {terms.stock[0], std::vector<Game::DevilRef>(Enhancing::SLOTS)};
    }

    Game::Devils listed() { return selection.listedWith(stock.itemEntries(), terms.stock.entries()); }

    Enhancing::Terms terms;
    Growth::Stock stock;
    Growth::Selection selection;
};

// All that the screen works out after a tap: its list, the marks in sight, the preview and the price.
void enhanceTapped(benchmark::State& state) {
    Altar altar;
    for (size_t place = 1; place <= Enhancing::SLOTS; ++place) altar.selection.add(altar.terms.stock[place * 199]);
    for (auto _ : state) {
        const Game::Devils list = altar.listed();
        for (size_t place = 0; place < iconsInSight; ++place) {
            benchmark::DoNotOptimize(altar.selection.slotOf(*list[place]));
            benchmark::DoNotOptimize(Enhancing::refuseMaterial(altar.stock.duties, *list[place]));
        }
        benchmark::DoNotOptimize(Enhancing::PlusExp(altar.terms, altar.stock, altar.selection));
        benchmark::DoNotOptimize(
            Enhancing::refuseOk(altar.selection, Enhancing::Cost(altar.terms, altar.selection), 0));
    }
}
BENCHMARK(enhanceTapped);

// With the pieces, and with devils alone.
void enhancePicked(benchmark::State& state) {
    Altar altar;
    const Game::Devils list = state.range(0) ? altar.listed() : altar.terms.stock;
    for (auto _ : state) Enhancing::pickMaterials(altar.terms, altar.stock, list, altar.selection);
    if (!altar.selection.isFull()) state.SkipWithError("the slots weren't filled");
}
BENCHMARK(enhancePicked)->Arg(1)->Arg(0)->ArgName("pieces");

}  // namespace
