/*
 * Plays one wave at a time on an OpenAL source, and measures what is being heard. Each play()
 * makes a new source and buffer, and stop() gives both to the device to delete later; source_ and
 * buffer_ are valid just while wave_ is set. The device comes from the mixer that is current at
 * the first play() and is kept from then on. level() and spectrum() read the decoded samples at
 * the source's place, so the volumes don't change them.
 */
#include "engine/sound/SoundPlayer.h"

#include <AL/al.h>

#include <cmath>

#include "engine/sound/SoundDevice.h"
#include "engine/sound/Wave.h"
#include "engine/sound/fourier.h"

namespace engine {

SoundPlayer::~SoundPlayer() {
    stop();
    // Otherwise the mixer's setVolume() would call a player that is gone.
    if (device_) std::erase(device_->players, this);
}

// The wave must not be null.
void SoundPlayer::play(std::shared_ptr<const Wave> wave, float waveVolume, bool loops) {
    if (!device_) {
        device_ = SoundMixer::current().device();
        device_->players.push_back(this);
    }
    // Comes before the search below: without a wave this player can't be taken for another one
    // that has just begun.
    stop();
    device_->use();
    // What begins several times at once is heard once. Of two that go round, the other may end first.
    const int soon = std::min(wave->rate / 25, wave->length() / 2);
    // Just begun means within the first 1764 samples at a rate of 44100, or the first half of a
    // shorter wave. A player that was itself muted here doesn't count.
    const auto hasJustBegun = [&](const SoundPlayer* other) {
        return other->wave_ == wave && other->waveVolume_ > 0 && other->status() == Status::Playing &&
               other->place() < soon;
    };
    // The muted one still plays, at volume 0, so its status and its end come as usual.
    waveVolume_ = !loop_ && !loops && std::ranges::any_of(device_->players, hasJustBegun) ? 0 : waveVolume;
    wave_ = std::move(wave);
    alGenBuffers(1, &buffer_);
    alBufferData(buffer_, wave_->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, wave_->samples.data(),
                 ALsizei(wave_->samples.size() * sizeof(int16_t)), wave_->rate);
    alGenSources(1, &source_);
    // Placed relative to the listener, so moving the listener doesn't change the sound.
    alSourcei(source_, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcei(source_, AL_BUFFER, ALint(buffer_));
    alSourcei(source_, AL_LOOPING, loop_ || loops);
    applyVolume();
    alSourcePlay(source_);
}

void SoundPlayer::stop() {
    if (!wave_) return;
    device_->use();
    device_->end(source_, buffer_);
    wave_ = nullptr;
}

void SoundPlayer::skip(float seconds) {
    // Without a wave the start is 0, and the test below ends before it reads wave_. Two seconds at
    // 44100 are sample 88200; a wave of 50000 samples stays where it is.
    const float start = seconds * float(wave_ ? wave_->rate : 0);
    if (start > 0 && start < float(wave_->length())) alSourcei(source_, AL_SAMPLE_OFFSET, int(start));
}

// A sound that has run out keeps its wave, so this says PlayEnd until stop() or the next play().
SoundPlayer::Status SoundPlayer::status() const {
    if (!wave_) return Status::Stop;
    ALint state = AL_STOPPED;
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    return state == AL_STOPPED ? Status::PlayEnd : Status::Playing;
}

// Kept for later sounds too. False also ends the rounds of a sound that was begun with loops.
void SoundPlayer::setLoop(bool loop) {
    loop_ = loop;
    if (wave_) alSourcei(source_, AL_LOOPING, loop);
}

void SoundPlayer::setVolume(float volume) {
    volume_ = volume;
    applyVolume();
}

void SoundPlayer::setCategory(std::string category) {
    category_ = std::move(category);
    applyVolume();
}

void SoundPlayer::applyVolume() const {
    if (wave_) alSourcef(source_, AL_GAIN, volume_ * waveVolume_ * SoundMixer::current().volume(category_));
}

int SoundPlayer::place() const {
    ALint place = 0;
    alGetSourcei(source_, AL_SAMPLE_OFFSET, &place);
    return std::min(place, wave_->length());
}

// The root of the mean square: a full sine gives about 0.71.
float SoundPlayer::level(int channel) const {
    if (status() != Status::Playing || channel >= wave_->channels) return 0;
    const int end = place(), begin = std::max(0, end - wave_->rate / 30);  // what was heard during the last frame
    float sum = 0;
    for (int i = begin; i < end; ++i) {
        const float sample = float(wave_->samples[size_t(i * wave_->channels + channel)]) / 32768;
        sum += sample * sample;
    }
    return end > begin ? std::sqrt(sum / float(end - begin)) : 0;
}

std::vector<float> SoundPlayer::spectrum(int bands) const {
    std::vector<float> levels(size_t(std::max(bands, 0)));
    if (status() != Status::Playing || levels.empty()) return levels;

    constexpr int size = fourierSize;
    std::array<float, size> next{};
    // Takes the 2048 samples that come next; past the wave's end the rest stays 0.
    for (int i = 0, start = place(); i < size && start + i < wave_->length(); ++i) {
        const int16_t* sample = &wave_->samples[size_t((start + i) * wave_->channels)];
        // The mean of both channels. With one channel both terms are the same sample, so the
        // divisor of twice 32768 fits either case.
        next[size_t(i)] = (float(sample[0]) + float(sample[wave_->channels - 1])) / 65536;
    }
    const auto powers = powersOf(next);

    // Each band is as much higher than the one before as that is higher than the one before it.
    const float lowest = 40, highest = std::min(16000.0f, float(wave_->rate) / 2);
    // At a rate of 44100, four bands have their edges at 40, 179, 800, 3578 and 16000 hertz, which
    // are the entries 1, 8, 37, 166 and 743.
    const auto index = [&](size_t band) {
        const float hertz = lowest * std::pow(highest / lowest, float(band) / float(levels.size()));
        return std::min(int(hertz * size / float(wave_->rate)), size / 2 - 1);
    };
    for (size_t band = 0; band < levels.size(); ++band) {
        // Narrow low bands may begin and end at the same entry; each gets at least one, or there
        // would be no maximum to read.
        const int first = index(band), end = std::max(first + 1, index(band + 1));
        levels[band] = std::sqrt(*std::max_element(powers.begin() + first, powers.begin() + end));
    }
    return levels;
}

}  // namespace engine
