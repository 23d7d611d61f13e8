/*
 * Plays voices through two separate sets of players in the current world: a bank for lines from
 * sheets, and one for single files. An index counts within its own set, so 0 names a different
 * player in each, and what PlayHCA returns belongs only to the functions with HCA in their names,
 * or to Bind with isHCA. Bind lets a character's lips follow a player of either set.
 */
#include "game/common/sound/voice/Player.h"

#include "engine/world/World.h"
#include "framework/sound/SourceBank.h"
#include "framework/sound/voice/HcaPlayer.h"
#include "framework/sound/voice/LipSync.h"
#include "game/common/sound/root.h"

namespace Ashgrove::Sys::Sound::Voice {
namespace {

struct Voices {
    ZORNFW::Sound::SourceBank lines{"voice_source", "VOICE"};
    ZORNFW::Sound::Voice::HcaPlayer files;

    // The pointer is borrowed from the bank's source. Callers use it at once and look it up again
    // the next time.
    const engine::SoundPlayer* line(int index) {
        const auto source = lines.Get(index);
        return source ? &source->player() : nullptr;
    }
};
Voices& voices() { return engine::World::current().part<Voices>(); }

bool isPlaying(const engine::SoundPlayer* player) {
    return player && player->status() == engine::SoundPlayer::Status::Playing;
}

// No player counts as silence, so both GetRms and GetRmsHCA may be asked about an index that has
// none.
float level(const engine::SoundPlayer* player) { return player ? player->level() : 0; }

}  // namespace

void Player::Initialize() {
    voices().lines.Initialize(root(), 2);
    voices().files.Initialize(2);
}

void Player::Dispose() {
    voices().lines.Stop();
    voices().files.Dispose();
}

void Player::Clear() { voices().lines.Clear(); }

void Player::AddCueSheet(const std::string& name) {
    // An empty name stands for no sheet and is passed over, here and in RemoveCueSheet.
    if (!name.empty()) voices().lines.AddCueSheet(name, true);
}

engine::Routine Player::arrival(const std::string& name) { return voices().lines.arrival(name); }

void Player::RemoveCueSheet(const std::string& name) {
    if (!name.empty()) voices().lines.RemoveCueSheet(name);
}

int Player::Play(const std::string& cueSheet, int id, int index) { return voices().lines.Play(cueSheet, id, index); }

int Player::Play(const std::string& cueSheet, const std::string& name, int index) {
    return voices().lines.Play(cueSheet, name, index);
}

void Player::Stop() { voices().lines.Stop(); }

void Player::Stop(int index) { voices().lines.Stop(index); }

bool Player::IsPlaying(int index) {
    const auto source = voices().lines.Get(index);
    return source && source->isPlaying();
}

float Player::GetRms(int index) { return level(voices().line(index)); }

int Player::PlayHCA(const std::string& name, const std::shared_ptr<engine::Archive>& binder, int index) {
    return voices().files.Play(name, binder, index);
}

void Player::StopHCA() { voices().files.Stop(); }

void Player::StopHCA(int index) { voices().files.Stop(index); }

bool Player::IsPlayingHCA(int index) { return isPlaying(voices().files.Get(index)); }

float Player::GetRmsHCA(int index) { return level(voices().files.Get(index)); }

void Player::Bind(ZORNFW::Sound::Voice::LipSync& lips, int index, bool isHCA) {
    // With no player there is nothing to follow, so lips that still move from an earlier line are
    // stopped.
    if (isHCA ? !voices().files.Get(index) : !voices().line(index)) return lips.Stop();
    // This outlives the call, so it copies index and isHCA and looks the player up each time
    // instead of keeping a pointer. It gives the level while the player is playing, and nothing
    // once it has ended or is gone.
    lips.Play([index, isHCA]() -> std::optional<float> {
        const auto* player = isHCA ? voices().files.Get(index) : voices().line(index);
        return isPlaying(player) ? std::optional(player->level()) : std::nullopt;
    });
}

void Player::SetVolume(float volume) { voices().lines.SetVolume(volume); }

float Player::GetVolume() { return voices().lines.GetVolume(); }

}  // namespace Ashgrove::Sys::Sound::Voice
