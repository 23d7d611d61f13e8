/*
 * Opens the OpenAL device that the players share, and keeps the cue sheets and the volumes by
 * category. With a sound card OpenAL mixes by itself; otherwise a loopback device renders just the
 * samples that step() asks for, so sounds advance and end in the world's time. Players enter
 * themselves in the device's list, through which a changed category volume reaches them. Stopped
 * sources are handed to the device, which deletes them some steps later.
 */
#include "engine/sound/SoundMixer.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <alsa/asoundlib.h>

#include <cstdlib>

#include "engine/base/log.h"
#include "engine/sound/CueSheet.h"
#include "engine/sound/SoundDevice.h"

namespace engine {
namespace {

template <class Function>
Function extension(const char* name) {
    // Null when the library doesn't have the function.
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

void saysNothing(const char*, int, const char*, int, const char*, ...) {}

}  // namespace

SoundMixer::Device::Device(Output output) {
    if (output == Output::Speakers) {
        // A device without a sound card stays silent, and so do the libraries that look for one.
        snd_lib_error_set_handler(saysNothing);
        // Has to come before the device is opened; false leaves a level that is already set in the
        // environment.
        setenv("ALSOFT_LOGLEVEL", "0", false);
        device = alcOpenDevice(nullptr);
    }
    // Reached for Memory and Nobody, and for Speakers when no card could be opened.
    if (!device) {
        static const auto open = extension<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT");
        device = open ? open(nullptr) : nullptr;
        inMemory = true;
    }
    if (!device) throw std::runtime_error("no sound device can be opened, not even one in memory");
    // The limiter turns many sounds at once down, where they would be cut off. Speakers have a format of their own.
    const bool isHeard = !inMemory || output == Output::Memory;
    // Pairs of key and value, closed by 0. The first six entries are the format that a loopback
    // context must be given; a card's context starts reading at the seventh, the limiter.
    const ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,           ALC_FREQUENCY,   rate,
                             ALC_OUTPUT_LIMITER_SOFT,  isHeard,         0};
    context = alcCreateContext(device, inMemory ? format : format + 6);
    use();
}

// OpenAL calls go to whichever context is current in the process, so this must come before calls
// that make or change sources.
void SoundMixer::Device::use() const {
    if (alcGetCurrentContext() != context) alcMakeContextCurrent(context);
}

// The source plays on without sound. With steps of 0.04 seconds, 0.1 falls to 0.06, 0.02 and then
// below 0, so the third step deletes it.
void SoundMixer::Device::end(unsigned source, unsigned buffer) {
    constexpr float longestPart = 0.1f;  // that a card is handed at once
    alSourcef(source, AL_GAIN, 0);
    endings_.push_back({source, buffer, longestPart});
}

void SoundMixer::Device::step(float seconds) {
    if (!endings_.empty()) use();
    std::erase_if(endings_, [seconds](Ending& ending) {
        if ((ending.seconds -= seconds) > 0) return false;
        // The source goes first, as OpenAL refuses to delete a buffer that a source still holds.
        alDeleteSources(1, &ending.source);
        alDeleteBuffers(1, &ending.buffer);
        return true;
    });
}

SoundMixer::Device::~Device() {
    // A context can't be destroyed while it is current, and the device can't be closed before its
    // contexts are gone.
    if (alcGetCurrentContext() == context) alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
}

SoundMixer::SoundMixer(Output output) : device_(std::make_shared<Device>(output)) {}

bool SoundMixer::add(const std::string& name, const std::string& cueFile, const std::string& waveFile) {
    // Opened before the map is touched, so a failure leaves an earlier sheet of that name in
    // place.
    auto sheet = CueSheet::open(cueFile, waveFile);
    if (!sheet) {
        logError("the cue sheet " + name + " can't be opened");
        return false;
    }
    sheets_[name] = std::move(sheet);
    return true;
}

void SoundMixer::remove(std::string_view name) {
    if (const auto found = sheets_.find(name); found != sheets_.end()) sheets_.erase(found);
}

std::shared_ptr<CueSheet> SoundMixer::sheet(std::string_view name) const {
    const auto found = sheets_.find(name);
    return found != sheets_.end() ? found->second : nullptr;
}

float SoundMixer::volume(std::string_view category) const {
    const auto found = volumes_.find(category);
    return found != volumes_.end() ? found->second : 1;
}

void SoundMixer::setVolume(std::string_view category, float volume) {
    volumes_.insert_or_assign(std::string(category), volume);
    // The new volume must be stored by now, because each player looks it up again.
    for (const SoundPlayer* player : device_->players) player->applyVolume();
}

void SoundMixer::step(float seconds) {
    if (device_->inMemory) {
        owed_ += seconds;
        // Steps of 0.0167 seconds are 736.47 samples: two steps render 736 each, and the third
        // 737, as the fractions kept in owed_ have added up to more than one.
        const int count = int(owed_ * rate);
        owed_ -= double(count) / rate;
        heard_.resize(size_t(count) * 2);
        static const auto render = extension<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
        render(device_->device, heard_.data(), count);
    }
    device_->step(seconds);
}

}  // namespace engine
