#pragma once

#include <AL/alc.h>

#include <vector>

#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundPlayer.h"

namespace engine {

// The open OpenAL device, shared by the mixer and its players. For them only.
struct SoundMixer::Device {
    explicit Device(Output output);
    ~Device();
    void use() const;  // before a sound begins: another mixer may have come and gone

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool inMemory = false;
    std::vector<const SoundPlayer*> players;

    // Lets a source fall silent before it ends, as a wave that breaks off is heard as a click.
    void end(unsigned source, unsigned buffer);
    void step(float seconds);

private:
    struct Ending {
        unsigned source, buffer;
        float seconds;
    };
    std::vector<Ending> endings_;
};

}  // namespace engine
