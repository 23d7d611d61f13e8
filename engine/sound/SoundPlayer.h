#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/sound/SoundMixer.h"

namespace engine {

struct Wave;

// One voice of the mixer: plays one sound at a time.
class SoundPlayer {
public:
    enum class Status { Stop, Prep, Playing, PlayEnd, Error };

    SoundPlayer() = default;
    ~SoundPlayer();
    SoundPlayer(const SoundPlayer&) = delete;

    void play(std::shared_ptr<const Wave> wave, float waveVolume = 1, bool loops = false);
    void stop();
    void skip(float seconds);  // of what has just begun, unless it is shorter
    Status status() const;

    void setLoop(bool loop);
    float volume() const { return volume_; }
    void setVolume(float volume);
    // Its volume follows the category's.
    void setCategory(std::string category);

    // How loud the sound is just now, from 0 to 1, before the volumes.
    float level(int channel = 0) const;
    // How loud it is in each of these bands, from the lowest to the highest.
    std::vector<float> spectrum(int bands) const;

private:
    friend class SoundMixer;
    void applyVolume() const;
    int place() const;  // in the wave

    std::shared_ptr<SoundMixer::Device> device_;
    unsigned source_ = 0, buffer_ = 0;
    std::shared_ptr<const Wave> wave_;
    std::string category_;
    float volume_ = 1, waveVolume_ = 1;
    bool loop_ = false;
};

}  // namespace engine
