#pragma once

#include "game/common/sound/se/Player.h"
#include "game/common/ui/parts.h"

// What the widgets of the gate dungeon and its events all need.
namespace Ashgrove::Game::DungeonHud {

// Files that a floor loads.
constexpr const char* healEffect = "eff_ui_dungeon_heal.prefab";
constexpr const char* rebirthEffect = "eff_ui_dungeon_rebirth.prefab";
constexpr const char* trapEffect = "eff_ui_dungeon_trap_effect.prefab";
constexpr const char* icons_names[] = {"dungeon_icon_dark_zone.png", "dungeon_icon_poison.png",
                                       "dungeon_icon_poison_01.png", "dungeon_icon_poison_02.png",
                                       "dungeon_icon_poison_03.png", "dungeon_icon_poison_invalid.png"};
enum class PassiveSkillIcon { DarkZone, Poison, SkillLv1, SkillLv2, SkillLv3, EffInvalid };

// None when its file isn't loaded.
Ref<Node> createEffect(const std::string& file, const Ref<Node>& root, const std::string& trigger = {});
// Ends with the effect, or at once when there is none.
Routine showEffect(std::string file, Ref<Node> root, float seconds, std::string trigger = {});

inline void play(Sound::SE_SYS_CMN cue) { Sys::Sound::SE::Player::Play(cue); }

// Both are empty for a kind that the client doesn't know.
std::string devilName(int id);
void showDevil(const Ref<engine::RawImage>& image, int id);

Routine hideAfter(float seconds, Ref<Node> node);

}  // namespace Ashgrove::Game::DungeonHud
