#pragma once

#include "engine/sound/CueSheet.h"
#include "engine/sound/SoundPlayer.h"
#include "engine/world/Component.h"

namespace engine {

// Plays the cues of a cue sheet on a node.
class SoundSource : public Component {
public:
    using Status = SoundPlayer::Status;

    std::string cueSheet;  // its name; empty for none

    // A sheet or cue that isn't there plays a second of silence, so that whoever waits for the end goes on. A long
    // sound begins some frames later, when it has been read.
    void play(int id);
    void play(std::string_view name);
    void stop();
    Status status() const { return beginning_.isRunning() ? Status::Prep : player_.status(); }
    bool isPlaying() const { return beginning_.isRunning() || player_.status() == Status::Playing; }  // or soon will be
    const std::string& cue() const { return cue_; }  // what was played last

    SoundPlayer& player() { return player_; }

protected:
    void disabled() override { stop(); }

private:
    template <class Key>
    void playCue(Key key);
    Routine begin(CueSheet::Sound sound, float volume, bool loops);

    SoundPlayer player_;
    RunningRoutine beginning_;
    std::string cue_;
};

}  // namespace engine
