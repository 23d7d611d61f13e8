/*
 * Gives a society room its fixed music, background and back button, whatever the caller's parts
 * say of these, and loads the voice cue sheet that speak plays from and end removes.
 */
#include "game/scenes/Society/Room.h"

#include "game/common/sys/sound/voice/Player.h"

namespace Ashgrove::Scenes::Society {

using Game::Facility::Serif::CueSheetName;

void Room::enter(Game::Frame::Parts parts) {
    parts.music = "bgm_home";
    parts.background = "Prefabs/BG/Society/rankup_bg";
    parts.back = true;
    frame(std::move(parts));
    Sys::Sound::Voice::Player::AddCueSheet(CueSheetName);
}

void Room::speak(const std::string& voice, int player) { Sys::Sound::Voice::Player::Play(CueSheetName, voice, player); }

void Room::end() { Sys::Sound::Voice::Player::RemoveCueSheet(CueSheetName); }

}  // namespace Ashgrove::Scenes::Society
