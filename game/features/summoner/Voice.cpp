#include "game/features/summoner/Voice.h"

#include "engine/base/Random.h"
#include "game/common/sys/sound/voice/Player.h"
#include "game/common/sys/sound/voices.h"

namespace Ashgrove::Game::Summoner::Voice {

using Sys::Sound::Voice::Player;

namespace {

std::string current;
std::string sheetOf(const std::string& name) { return "vo_chr_" + name; }

}  // namespace

void AddCueSheet(const std::string& name) {
    current = name;
    Player::AddCueSheet(sheetOf(name));
}

void RemoveCueSheet(const std::string& name) {
    current.clear();
    Player::RemoveCueSheet(sheetOf(name));
}

void PlayStart(int index) {
    if (current.empty()) return;
    if (index == -1) index = engine::random().range(0, 3);
    Player::Play(sheetOf(current), int(Ashgrove::Sound::VO_CHR::BATTLE_START_000) + index);
}

}  // namespace Ashgrove::Game::Summoner::Voice
