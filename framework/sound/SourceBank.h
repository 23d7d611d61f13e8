#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/sound/SoundSource.h"

namespace ZORNFW::Sound {

// A fixed number of voices that share a category and a set of cue sheets, as sound effects and speech are played.
class SourceBank {
public:
    SourceBank(const char* name, const char* category) : name_(name), category_(category) {}

    void Initialize(const engine::Ref<engine::Node>& parent, int count);
    bool Ready() const { return !sources_.empty() && sources_.front(); }

    // A sheet that somebody else has made playable stays theirs. One that isn't on this device yet is playable once it
    // has come, for which `arrival` waits; it also ends when that has failed.
    void AddCueSheet(const std::string& name, bool withWaves);
    engine::Routine arrival(std::string name) const;
    void RemoveCueSheet(const std::string& name);  // stops what plays from it
    void Clear();

    // By a cue's id or name, on this voice or on the first idle one (-1). Returns the voice, or -1 when nothing can
    // play or the cue only ends others. A cue whose sheet is still on its way plays when that has come, unless its
    // voice has been stopped.
    int Play(const std::string& cueSheet, int cue, int index = -1);
    int Play(const std::string& cueSheet, const std::string& cue, int index = -1);
    void Stop();
    void Stop(int index);
    // A control of one voice by its name. Our cues know only "Volume".
    void SetAisac(int index, std::string_view controlName, float value);
    engine::Ref<engine::SoundSource> Get(int index) const;  // none beyond the last
    // The number of the sound that a voice plays or has played last. By it, whoever began one knows it from later ones.
    int Turn(int index) const { return turns_.at(size_t(index)); }

    void SetVolume(float volume) { engine::SoundMixer::current().setVolume(category_, volume); }
    float GetVolume() const { return engine::SoundMixer::current().volume(category_); }

private:
    template <class Cue>
    int play(const std::string& cueSheet, const Cue& cue, int index);
    template <class Cue>
    static engine::Routine play(engine::Ref<engine::SoundSource> source, Cue cue, engine::Routine arrival);
    void end(const std::string& cueSheet, std::string_view part);
    bool isIdle(int index) const;
    engine::Routine fetch(std::string name, bool withWaves);
    bool isComing(const std::string& name) const;

    const char* name_;
    const char* category_;
    std::vector<engine::Ref<engine::SoundSource>> sources_;
    std::vector<std::string> sheets_;
    std::map<std::string, engine::RunningRoutine> coming_;
    std::vector<engine::RunningRoutine> late_;  // for each source, what will play on it
    std::vector<int> turns_;                    // and how much has
};

}  // namespace ZORNFW::Sound
