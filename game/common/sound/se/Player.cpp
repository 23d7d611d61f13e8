/*
 * Passes the game's sound effects to one bank of sources that belongs to the current world.
 * Initialize hangs six of them under the sound node and adds the system sheet. Held notes its
 * channel's turn, by which it tells its own effect from a later one there.
 */
#include "game/common/sound/se/Player.h"

#include "engine/world/World.h"
#include "framework/sound/SourceBank.h"
#include "game/common/sound/root.h"

namespace Ashgrove::Sys::Sound::SE {
namespace {

struct Channels : ZORNFW::Sound::SourceBank {
    Channels() : SourceBank("se_source", "SE") {}
};
Channels& channels() { return engine::World::current().part<Channels>(); }

}  // namespace

void Player::Initialize() {
    channels().Initialize(root(), 6);
    AddCueSheet(CUE_SHEET_SYSTEM, false);
}

void Player::Clear() { channels().Clear(); }

void Player::AddCueSheet(const std::string& name, bool useAwb) { channels().AddCueSheet(name, useAwb); }

void Player::RemoveCueSheet(const std::string& name) { channels().RemoveCueSheet(name); }

int Player::Play(const std::string& cueSheet, int id) { return channels().Play(cueSheet, id); }

int Player::Play(const std::string& cueSheet, const std::string& name) { return channels().Play(cueSheet, name); }

void Player::Skip(int channel, float seconds) {
    // Without a source for this channel, nothing happens.
    if (const auto source = channels().Get(channel)) source->player().skip(seconds);
}

void Player::Stop() { channels().Stop(); }

void Player::Stop(int channel) { channels().Stop(channel); }

void Player::SetVolume(float volume) { channels().SetVolume(volume); }

float Player::GetVolume() { return channels().GetVolume(); }

Held::Held(int channel) : channel_(channel) {
    // A channel of -1 has no turn to note.
    if (channel_ >= 0) turn_ = channels().Turn(channel_);
}

Held::~Held() {
    // If the turn was noted as 4 and now reads 5, the channel has gone to another effect, which
    // plays on. A Held that was moved from has channel -1 and stops nothing.
    if (channel_ >= 0 && channels().Turn(channel_) == turn_) Player::Stop(channel_);
}

}  // namespace Ashgrove::Sys::Sound::SE
