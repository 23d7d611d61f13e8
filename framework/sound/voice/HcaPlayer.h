#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/sound/SoundPlayer.h"

namespace engine {
class Archive;
}

namespace ZORNFW::Sound::Voice {

// Plays single voice files instead of the cues of a sheet.
class HcaPlayer {
public:
    void Initialize(int count);
    void Dispose() { players_.clear(); }

    // The file name + ".hca", from an archive or, without one, from the bundle cache; on this player or on the first
    // idle one (-1). Returns the player, or -1 when nothing can play.
    int Play(const std::string& name, const std::shared_ptr<engine::Archive>& binder, int index = -1);
    void Stop();
    void Stop(int index);
    const engine::SoundPlayer* Get(int index) const;  // none beyond the last

private:
    std::vector<std::unique_ptr<engine::SoundPlayer>> players_;
};

}  // namespace ZORNFW::Sound::Voice
