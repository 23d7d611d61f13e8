#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace ZORNFW::Sound::BGM {

// The music: one piece at a time, each fading into the next. A piece is a cue sheet of its own, and is kept only while
// it plays. The last piece plays on until one that isn't on this device yet has come; if it can't, so be it.
class Player {
public:
    static constexpr float DefaultDuration = 1;  // seconds

    static void Initialize(const engine::Ref<engine::Node>& parent, int analyzeBands);
    static bool Ready();
    static bool Playing();

    // Without a reset, the piece that plays already plays on.
    static void Play(const std::string& name, bool reset, int cue = 0);
    // A piece that lies in a folder of the application's own, not in the cache.
    static void PlayShipped(const std::filesystem::path& folder, const std::string& name, bool reset, int cue = 0);
    static void CrossFade(const std::string& name, float duration, bool reset);
    static void Fade(float from, float to, float duration);
    static void Stop(bool fade, float duration = DefaultDuration);
    static void Clear() { Stop(false); }

    static void SetVolume(float volume);
    static float GetVolume();
    // How loud the music is in each band; empty when nothing plays.
    static std::vector<float> GetSpectrum();
};

}  // namespace ZORNFW::Sound::BGM
