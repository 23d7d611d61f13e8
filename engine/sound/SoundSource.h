#pragma once

#include "engine/sound/SoundPlayer.h"
#include "engine/world/Component.h"

namespace engine {

// Plays the cues of a cue sheet on a node.
class SoundSource : public Component {
public:
    using Status = SoundPlayer::Status;

    std::string cueSheet;  // its name; empty for none

    // A sheet or cue that isn't there plays a second of silence, so that whoever waits for the end goes on.
    void play(int id);
    void play(std::string_view name);
    void stop() { player_.stop(); }
    Status status() const { return player_.status(); }

    SoundPlayer& player() { return player_; }

protected:
    void disabled() override { stop(); }

private:
    template <class Key>
    void playCue(Key key);

    SoundPlayer player_;
};

}  // namespace engine
