#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Service.h"

namespace engine {

class CueSheet;

// Everything that is heard. Where nobody has made a mixer, the standard one is silent and keeps time.
class SoundMixer : public Service<SoundMixer> {
public:
    enum class Output {
        Speakers,  // or, on a machine without any, Nobody
        Memory,    // mixed frame by frame as the world steps, for a test that listens
        Nobody,    // likewise, at less cost
    };
    explicit SoundMixer(Output output = Output::Nobody);

    // Cue sheets by name. Adding one that can't be opened returns false.
    bool add(const std::string& name, const std::string& cueFile, const std::string& waveFile = {});
    void remove(std::string_view name);
    std::shared_ptr<CueSheet> sheet(std::string_view name) const;

    // Volumes by category, from 0 to 1.
    float volume(std::string_view category) const;
    void setVolume(std::string_view category, float volume);

    // Mixes the next seconds into memory. The world's frame calls it.
    void step(float seconds);
    // What the last step mixed: left and right in turn, from -1 to 1, `rate` of each a second.
    const std::vector<float>& heard() const { return heard_; }
    static constexpr int rate = 44100;

    // The device, for players: they keep it open as long as they live.
    struct Device;
    const std::shared_ptr<Device>& device() const { return device_; }

private:
    std::shared_ptr<Device> device_;
    std::map<std::string, std::shared_ptr<CueSheet>, std::less<>> sheets_;
    std::map<std::string, float, std::less<>> volumes_;
    double owed_ = 0;  // seconds that weren't a whole sample
    std::vector<float> heard_;
};

}  // namespace engine
