// Choosing a base to learn among 1,000 devils, next to one walk over their skill slots.
#include "game/features/growth/learning.h"

#include <benchmark/benchmark.h>

#include <random>

#include "game/http/master/master.h"

using namespace Ashgrove;
namespace Learning = Game::Growth::Learning;

namespace {

constexpr int boxSize = 1000, kinds = 300, skills = 200;

// Writes the master data as JSON and then draws a box of devils that refer to it. The fixed seed
// gives all three benchmarks the same box. Each row starts with a comma, and substr(1) cuts off
// the first.
std::vector<Game::DevilRef> boxOfLearners() {
    std::string devilRows, skillRows;
    // 1 + id % skills stays within 1 to 200, the ids that the skill rows have: id 199 gives 200,
    // and id 200 gives 1.
    for (int id = 1; id <= kinds; ++id)
        devilRows += R"(,{"id":)" + std::to_string(id) + R"(,"skl_learn_only":)" + std::to_string(1 + id % skills) +
                     R"(,"skl":[{},{},{},{},{"is_learn":true},{"is_learn":true}]})";
    for (int id = 1; id <= skills; ++id)
        skillRows += R"(,{"id":)" + std::to_string(id) + R"(,"cap_pt":2,"max_level":5,"active":{"skl_lv":{}}})";
    Common::Context::SetBaseData("data2", R"({"dvl":[)" + devilRows.substr(1) + "]}");
    Common::Context::SetBaseData("data3", R"({"dvl_skl":[)" + skillRows.substr(1) + "]}");

    std::mt19937 random(1);
    std::vector<Game::DevilRef> box;
    for (int uniq = 1; uniq <= boxSize; ++uniq) {
        Game::SCDevil& devil = *box.emplace_back(std::make_shared<Game::SCDevil>());
        devil.uniq = uniq, devil.id = 1 + int(random() % kinds);
        // Six skills, to match the six slots in each devil's row above. The same skill may come up
        // twice in one devil.
        for (int slot = 0; slot < 6; ++slot)
            devil.skl.entries().push_back(std::make_shared<Http::DevilSkill::SCSkill>(1 + int(random() % skills), 1));
    }
    return box;
}

void learnBaseChosen(benchmark::State& state) {
    const auto box = boxOfLearners();
    // Built before the loop, because its cost is measured separately in learnCarriersCounted. What
    // remains is one check for each slot of the first devil.
    const Learning::Carriers carriers(box);
    for (auto _ : state)
        for (const auto& slot : Game::Devil::slotsOf(*box[0]))
            benchmark::DoNotOptimize(Learning::refuseRankUp(carriers, *box[0], slot));
}
BENCHMARK(learnBaseChosen);

// Once whenever the screen comes into view.
void learnCarriersCounted(benchmark::State& state) {
    const auto box = boxOfLearners();
    for (auto _ : state) benchmark::DoNotOptimize(Learning::Carriers(box));
}
BENCHMARK(learnCarriersCounted);

// Reads the id of each skill in the box, 1,000 * 6 = 6,000 in all, and adds them up.
void learnYardstick(benchmark::State& state) {
    const auto box = boxOfLearners();
    for (auto _ : state) {
        int sum = 0;
        for (const auto& devil : box)
            for (const auto& skill : devil->skl) sum += skill.id;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(learnYardstick);

}  // namespace
