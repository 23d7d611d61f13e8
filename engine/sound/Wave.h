#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {

// A decoded sound.
struct Wave {
    int channels = 1;  // 1 or 2, one sample of each after the other
    int rate = 44100;
    std::vector<int16_t> samples;

    int length() const { return int(samples.size()) / channels; }  // in samples of one channel

    // From the bytes of a sound file; none when they are no sound in one or two channels.
    static std::shared_ptr<const Wave> decode(std::string_view file);
    static std::shared_ptr<const Wave> silence(float seconds);
};

}  // namespace engine
