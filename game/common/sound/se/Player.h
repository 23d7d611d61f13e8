#pragma once

#include <string>

#include "game/common/sound/effects.h"

namespace Ashgrove::Sys::Sound::SE {

// The game's sound effects, up to six at once. Playing one returns its channel, by which it can be stopped, or -1 when
// it isn't heard: all channels are busy, or its sheet isn't there.
class Player {
public:
    static constexpr const char* CUE_SHEET_SYSTEM = "se_sys_cmn";
    static constexpr const char* CUE_SHEET_BATTLE = "se_btl_skl_cmn";
    static constexpr const char* CUE_SHEET_DEVIL = "se_devil_cmn";
    static constexpr const char* CUE_SHEET_DRAMA = "se_drama_cmn";

    static void Initialize();
    static void Clear();
    static void AddCueSheet(const std::string& name, bool useAwb);
    static void RemoveCueSheet(const std::string& name);

    static int Play(const std::string& cueSheet, int id);
    static int Play(const std::string& cueSheet, const std::string& name);
    static int Play(Ashgrove::Sound::SE_SYS_CMN cue) { return Play(CUE_SHEET_SYSTEM, int(cue)); }
    static int Play(Ashgrove::Sound::SE_BTL_SKL_CMN cue) { return Play(CUE_SHEET_BATTLE, int(cue)); }
    static int Play(Ashgrove::Sound::SE_DRAMA_CMN cue) { return Play(CUE_SHEET_DRAMA, int(cue)); }
    static void Skip(int channel, float seconds);  // of a short effect that has just begun
    static void Stop();
    static void Stop(int channel);

    static void SetVolume(float volume);
    static float GetVolume();
};

// An effect that is heard no longer than this lives. Once it has ended by itself, whatever plays on its channel plays
// on.
class Held {
public:
    explicit Held(int channel);  // on which it was begun just now, or -1
    explicit Held(Ashgrove::Sound::SE_SYS_CMN cue) : Held(Player::Play(cue)) {}
    Held(Held&& other) noexcept : channel_(std::exchange(other.channel_, -1)), turn_(other.turn_) {}
    ~Held();

private:
    int channel_, turn_ = 0;
};

}  // namespace Ashgrove::Sys::Sound::SE
