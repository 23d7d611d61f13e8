#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/sound/SoundMixer.h"

namespace engine {

// Sound that arrives piece by piece. It waits when nothing is left, and goes on when more comes.
class SoundStream {
public:
    // Both channels' samples come in turn.
    explicit SoundStream(int rate);
    ~SoundStream();
    SoundStream(const SoundStream&) = delete;

    void push(std::span<const int16_t> samples);
    void play();
    void pause();
    void setVolume(float volume);

    double played() const { return done_ + place(); }      // seconds heard so far
    double waiting() const { return pushed_ - played(); }  // seconds still to be heard

private:
    void takeBack();
    double place() const;

    std::shared_ptr<SoundMixer::Device> device_;
    unsigned source_ = 0;
    std::vector<unsigned> spare_;
    int rate_;
    bool playing_ = false;
    double pushed_ = 0, done_ = 0;
};

}  // namespace engine
