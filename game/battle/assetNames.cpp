/*
 * Builds asset names and voice cues from a unit's data; they must match the bundles to the letter.
 */
#include "game/battle/assetNames.h"

#include <algorithm>

#include "game/features/devil/Voice.h"

namespace Ashgrove::Scenes::Battle {

namespace {

// Pads only below ten: 7 gives "07", 12 stays "12".
std::string twoDigits(int number) { return (number < 10 ? "0" : "") + std::to_string(number); }

}  // namespace

std::string modelName(const ModelDevil& unit) { return "dvl_mdl_" + unit.BaseData().img + ".prefab"; }

std::string spSkillName(const Http::Devil::SCBD& kind, int index, std::string_view part) {
    return "dvl_mdl_" + kind.img + "_spskill_" + twoDigits(index) + '_' + std::string(part) + ".prefab";
}

std::string spSkillTrigger(int index) { return "SpSkill_" + twoDigits(index); }

// Sizes outside the three classes fall to the nearest, so 5 counts as 2.
int sizeClass(const ModelDevil& unit) { return std::clamp(unit.BaseData().size, 0, 2); }

std::string voiceCue(const ModelDevil& unit, std::string_view call) {
    return Game::Devil::Voice::cue(unit.BaseData().vo_type, call);
}

}  // namespace Ashgrove::Scenes::Battle
