// Reading a large group of master data, next to a general JSON parser on the same text.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <rapidjson/document.h>

#include <fstream>

#include "engine/base/gzip.h"
#include "framework/json/writing.h"
#include "game/http/BaseData.h"
#include "game/http/master/master.h"

using namespace Ashgrove::Http;

namespace {

// 100,000 skills, as the server writes them.
const std::string& text() {
    // Made on the first call and kept, so the benchmarks share one text and fetch it before their
    // timed loops.
    static const std::string text = [] {
        SCBD3 group;
        Array<DevilSkill::SCBD> skills;
        for (int i = 0; i < 100000; ++i) {
            auto skill = std::make_shared<DevilSkill::SCBD>();
            skill->id = 1000 + i;
            skill->name = "炎の一撃" + std::to_string(i % 100);
            skill->img = "fire_" + std::to_string(i % 50);
            skill->desc = "敵単体に火炎属性の中ダメージを与え、まれに火傷にする。";
            skill->cap_pt = i % 30;
            skill->max_level = 10;
            // A quarter of the skills are passive and the rest active, so the reader meets two
            // different shapes of record.
            if (i % 4 == 0) {
                skill->passive = std::make_shared<DevilSkill::SCPassive>();
                skill->passive->up = std::make_shared<DevilSkill::SCPsvUp>();
                skill->passive->up->hp = int16_t(i % 50);
            } else {
                skill->active = std::make_shared<DevilSkill::SCActive>();
                auto& active = *skill->active;
                active.type = 1, active.category = 2, active.attr = 2, active.hit_min = active.hit_max = 1;
                active.cost = int16_t(i % 99);
                active.invoke_effect = "eff_skl_fire_invoke";
                active.hit_effect = "eff_skl_fire_hit";
                active.se_hit = "se_btl_fire";
                active.skl_lv = std::make_shared<DevilSkill::SCSkillLevel>();
                active.damage = std::make_shared<DevilSkill::SCAtvDamage>();
                // Eighths are exact in binary and give up to three decimals, such as 299 / 8 =
                // 37.375, so fractions have to be parsed as well.
                active.damage->power = float(i % 300) / 8;
            }
            skills.entries().push_back(std::move(skill));
        }
        return "{\"dvl_skl\":" + ZORNFW::Common::Json::toJson(skills) + "}";
    }();
    return text;
}

void records(benchmark::State& state) {
    const std::string& json = text();
    for (auto _ : state) {
        // Held on the heap so that it can be destroyed while the clock is paused. As a plain local
        // it would be destroyed within the measured time.
        auto group = std::make_unique<SCBD3>(ZORNFW::Common::Json::Reader(json).read<SCBD3>());
        state.PauseTiming();
        group.reset();
        state.ResumeTiming();
    }
    // Lets the library report bytes per second, which makes this comparable with document().
    state.SetBytesProcessed(int64_t(state.iterations() * text().size()));
}
BENCHMARK(records)->Unit(benchmark::kMillisecond);

// Parses the same text into a general tree. Its destruction is off the clock too, as in records().
void document(benchmark::State& state) {
    const std::string& json = text();
    for (auto _ : state) {
        auto document = std::make_unique<rapidjson::Document>();
        document->Parse(json.data(), json.size());
        state.PauseTiming();
        document.reset();
        state.ResumeTiming();
    }
    state.SetBytesProcessed(int64_t(state.iterations() * text().size()));
}
BENCHMARK(document)->Unit(benchmark::kMillisecond);

// In KiB: VmRSS now, VmHWM at its highest.
double memory(std::string_view which) {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(which)) return std::stod(line.substr(which.size() + 1));
    return 0;
}

// From the cached file to the finished tables: the most memory in use on the way, as a multiple of the inflated text.
void loading(benchmark::State& state) {
    const std::string packed = engine::gzip(text());
    for (auto _ : state) {
        // Gives free heap pages back to the system, so that leftovers of earlier work don't hide
        // what the loading takes.
        malloc_trim(0);
        // The temporary stream is closed at the end of this statement, so the peak is reset before
        // the next line reads the memory.
        std::ofstream("/proc/self/clear_refs") << 5;  // starts VmHWM anew
        const double before = memory("VmRSS");
        Ashgrove::Common::Context::SetBaseData("data3", *engine::gunzip(packed));
        // The rise is in KiB, hence the 1024: with a text of 50 MiB, a rise of 102,400 KiB gives
        // 2. The inflated copy counts, while text() itself was there before.
        state.counters["memory"] = (memory("VmHWM") - before) * 1024 / double(text().size());
    }
}
// Just one round: a second would start with the tables of the first already in memory, and the
// rise would mean something else.
BENCHMARK(loading)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
