#pragma once

#include <string>
#include <string_view>

#include "game/battle/rules/ModelDevil.h"

// What a unit's model, effects and voice are called in the asset bundles.
namespace Ashgrove::Scenes::Battle {

std::string modelName(const ModelDevil& unit);
constexpr std::string_view bossDeathEffect = "eff_dvl_death_boss.prefab";
// Of the special skill with this number: its "camera", "effect" or "effect_hit".
std::string spSkillName(const Http::Devil::SCBD& kind, int index, std::string_view part);
std::string spSkillTrigger(int index);
// Which of three effects and shots is for its size: 0 small, 1 medium, 2 large.
int sizeClass(const ModelDevil& unit);

// What a unit calls, as its voice cues end.
namespace Voice {
constexpr std::string_view Joy = "01_joy", Anger = "02_anger", Sad = "03_sad", Think = "04_think",
                           Skill = "05_btl_skil", Damage = "06_btl_damage", Dead = "07_btl_dead";
}
std::string voiceCue(const ModelDevil& unit, std::string_view call);

}  // namespace Ashgrove::Scenes::Battle
