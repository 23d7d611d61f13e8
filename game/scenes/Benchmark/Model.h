#pragma once

#include <string>
#include <vector>

namespace Ashgrove::Scenes::Benchmark {

// What the benchmark shows. Its files come with the first download.
struct Model {
    static constexpr const char* STAGE = "btl_stg_akiba_00";
    static constexpr const char* DEVILS[] = {"thor", "whiterider", "cuchulainn", "barong"};
    static constexpr const char* EFFECTS[] = {
        "eff_summon_devil",      "eff_summon_recall_devil",     "eff_skill_devivad_activate",
        "eff_skill_devivad_hit", "eff_skill_devivad_hit_group", "eff_dvl_death_boss"};

    static std::vector<std::string> files();
};

}  // namespace Ashgrove::Scenes::Benchmark
