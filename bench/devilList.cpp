// Sorting and filtering a box of 1,000 devils, next to one stable sort of as many numbers.
#include <benchmark/benchmark.h>

#include <random>

#include "game/features/devillist/order.h"
#include "game/http/master/master.h"

using namespace Ashgrove;

namespace {

constexpr int boxSize = 1000, kinds = 300, skills = 200;

// Writes small master tables as JSON, then fills the box with devils that refer to them. One
// generator with a fixed seed feeds everything, so repeated calls give the same box; an extra draw
// anywhere changes all that follows it.
std::vector<Game::DevilRef> fillBox() {
    std::mt19937 random(1);
    const auto below = [&](int limit) { return int(random() % unsigned(limit)); };
    // Calls fieldsOf once per row, so each row draws its own values. Two rows without fields give
    // [{"id":1},{"id":2}].
    const auto table = [](int rows, const auto& fieldsOf) {
        std::string text;
        for (int id = 1; id <= rows; ++id)
            text += (id > 1 ? ",{\"id\":" : "{\"id\":") + std::to_string(id) + fieldsOf() + '}';
        return '[' + text + ']';
    };
    // Starts with the comma, since it always follows the id or another field.
    const auto field = [](const char* name, int value) {
        return std::string(",\"") + name + "\":" + std::to_string(value);
    };
    Common::Context::SetBaseData("data2",
                                 "{\"dvl_race\":" + table(28, [] { return ""; }) + ",\"dvl\":" + table(kinds, [&] {
                                     return field("race", 1 + below(28)) + field("grade", below(99));
                                 }) + '}');
    Common::Context::SetBaseData("data3", "{\"dvl_skl\":" + table(skills, [&] {
                                              // The attribute is a single bit out of eight: a draw
                                              // of 3 gives 8.
                                              return ",\"active\":{\"type\":1" + field("attr", 1 << below(8)) + '}';
                                          }) + '}');

    std::vector<Game::DevilRef> box;
    for (int i = 0; i < boxSize; ++i) {
        Game::SCDevil& devil = *box.emplace_back(std::make_shared<Game::SCDevil>());
        // Ids run from 1 to kinds, the same range as the table's rows, so every devil has its
        // master entry.
        devil.uniq = below(1 << 30), devil.id = 1 + below(kinds), devil.lv = 1 + below(50), devil.hp = below(2000);
        devil.st = below(128);
        for (int slot = 0; slot < 6; ++slot)
            devil.skl.entries().push_back(std::make_shared<Http::DevilSkill::SCSkill>(1 + below(skills), 1));
    }
    return box;
}

// Filters let most devils through, so that there is still much to sort.
void devilsSorted(benchmark::State& state) {
    const auto box = fillBox();
    Game::devilBox().SetOwnDevils(Game::Devils(box), boxSize);
    const int tab = int(state.range(1));
    // Tab -1 stands for no filter and gets an empty mask. For the others ~1 sets every bit but the
    // lowest.
    const Game::SortFilter::Choice choice{int(state.range(0)), tab, tab < 0 ? 0 : ~1};
    for (auto _ : state) benchmark::DoNotOptimize(Game::DevilList::sortedAndFiltered(box, choice));
}
// By order, level, grade, HP and number; unfiltered, by race, attribute and skill.
BENCHMARK(devilsSorted)->ArgsProduct({{0, 1, 3, 8, 12}, {-1, 0, 1, 2}})->ArgNames({"sort", "filter"});

void devilsYardstick(benchmark::State& state) {
    std::vector<int64_t> numbers(boxSize);
    // The same count as the box, so that the times can be compared directly.
    std::ranges::generate(numbers, std::mt19937(1));
    for (auto _ : state) {
        // Copied in each round, or all but the first would sort numbers already in order. The copy
        // is part of the time.
        auto sorted = numbers;
        std::stable_sort(sorted.begin(), sorted.end());
        benchmark::DoNotOptimize(sorted);
    }
}
BENCHMARK(devilsYardstick);

}  // namespace
