/*
 * Plays single encoded voice files on a fixed set of players, which callers address by index. Play
 * reads the file, picks a player, decodes and starts it; Initialize has to come first, as without
 * players Play returns -1.
 */
#include "framework/sound/voice/HcaPlayer.h"

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/sound/Wave.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Sound::Voice {

using Status = engine::SoundPlayer::Status;

void HcaPlayer::Initialize(int count) {
    // Only adds players, so those that exist keep their index and go on playing.
    while (int(players_.size()) < count)
        players_.emplace_back(std::make_unique<engine::SoundPlayer>())->setCategory("VOICE");
}

int HcaPlayer::Play(const std::string& name, const std::shared_ptr<engine::Archive>& binder, int index) {
    if (name.empty()) return -1;
    std::optional<std::string> file;
    if (binder) {
        file = binder->read(name + ".hca");
    } else {
        file = engine::readFile(Ab::Manager::GoodFile(Ab::Manager::GetData(name + ".hca")));
    }
    // A missing file ends here, before a player is touched, so a voice that is speaking isn't cut
    // off.
    if (!file) return -1;

    if (index == -1) {
        const auto isIdle = [](const auto& player) {
            return player->status() == Status::Stop || player->status() == Status::PlayEnd;
        };
        // If none is idle this gives the number of players, which the range check below turns into
        // -1.
        index = int(std::ranges::find_if(players_, isIdle) - players_.begin());
    }
    if (index < 0 || index >= int(players_.size())) return -1;
    const auto wave = engine::Wave::decode(*file);
    // A file that can't be decoded plays as silence, and the caller still gets an index.
    players_[size_t(index)]->play(wave ? wave : engine::Wave::silence(1));
    return index;
}

void HcaPlayer::Stop() {
    for (const auto& player : players_) player->stop();
}

void HcaPlayer::Stop(int index) {
    if (Get(index)) players_[size_t(index)]->stop();
}

const engine::SoundPlayer* HcaPlayer::Get(int index) const {
    return index >= 0 && index < int(players_.size()) ? players_[size_t(index)].get() : nullptr;
}

}  // namespace ZORNFW::Sound::Voice
