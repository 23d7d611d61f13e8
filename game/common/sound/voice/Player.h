#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Routine.h"

namespace engine {
class Archive;
}
namespace ZORNFW::Sound::Voice {
class LipSync;
}

namespace Ashgrove::Sys::Sound::Voice {

// What characters and devils say: up to two lines from voice sheets, and two single voice files. Playing one returns
// its player, or -1 when it isn't heard.
class Player {
public:
    static void Initialize();
    static void Dispose();
    static void Clear();
    // One that isn't on this device yet can be heard once it has come.
    static void AddCueSheet(const std::string& name);
    static engine::Routine arrival(const std::string& name);
    static void RemoveCueSheet(const std::string& name);

    // On this player, or on the first idle one (-1).
    static int Play(const std::string& cueSheet, int id, int index = -1);
    static int Play(const std::string& cueSheet, const std::string& name, int index = -1);
    static void Stop();
    static void Stop(int index);
    static bool IsPlaying(int index);
    static float GetRms(int index);

    // Voice files, from an archive or the bundle cache.
    static int PlayHCA(const std::string& name, const std::shared_ptr<engine::Archive>& binder, int index = -1);
    static void StopHCA();
    static void StopHCA(int index);
    static bool IsPlayingHCA(int index);
    static float GetRmsHCA(int index);

    // Moves a character's lips to what this player says.
    static void Bind(ZORNFW::Sound::Voice::LipSync& lips, int index, bool isHCA);

    static void SetVolume(float volume);  // of both kinds
    static float GetVolume();
};

}  // namespace Ashgrove::Sys::Sound::Voice
