#pragma once

#include <array>
#include <string>
#include <string_view>

// What devils cry, on the cue sheet "se_devil_cmn".
namespace Ashgrove::Game::Devil::Voice {

enum Kind { JOY, ANGER, SAD, THINK, SKILL, DAMAGE, DEAD, MAX };
constexpr std::array<std::string_view, MAX> FILES{"01_joy",      "02_anger",      "03_sad",     "04_think",
                                                  "05_btl_skil", "06_btl_damage", "07_btl_dead"};

// By a kind's vo_type, and one of FILES.
std::string cue(int voiceType, std::string_view cry);

}  // namespace Ashgrove::Game::Devil::Voice
