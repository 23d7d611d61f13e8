/*
 * Feeds stereo samples to one OpenAL source as a queue of buffers, and counts the seconds heard.
 * Buffers that have been played are taken back, their length is added to done_, and push() fills
 * them again. playing_ remembers that sound is wanted, since the source stops by itself when its
 * queue runs out.
 */
#include "engine/sound/SoundStream.h"

#include <AL/al.h>

#include "engine/sound/SoundDevice.h"

namespace engine {

SoundStream::SoundStream(int rate) : device_(SoundMixer::current().device()), rate_(rate) {
    device_->use();
    alGenSources(1, &source_);
    alSourcei(source_, AL_SOURCE_RELATIVE, AL_TRUE);
}

SoundStream::~SoundStream() {
    // Stopping marks the queued buffers as processed, so takeBack() can collect them for deletion.
    alSourceStop(source_);
    takeBack();
    alDeleteSources(1, &source_);
    alDeleteBuffers(ALsizei(spare_.size()), spare_.data());
}

void SoundStream::takeBack() {
    ALint count = 0;
    for (alGetSourcei(source_, AL_BUFFERS_PROCESSED, &count); count > 0; --count) {
        ALuint buffer = 0;
        ALint bytes = 0;
        alSourceUnqueueBuffers(source_, 1, &buffer);
        alGetBufferi(buffer, AL_SIZE, &bytes);
        // Four bytes are one sample of both channels: 4096 bytes at a rate of 44100 are 1024
        // samples, or 0.023 seconds.
        done_ += double(bytes) / (2 * sizeof(int16_t)) / rate_;
        spare_.push_back(buffer);
    }
}

void SoundStream::push(std::span<const int16_t> samples) {
    takeBack();
    if (spare_.empty()) alGenBuffers(1, &spare_.emplace_back());
    const ALuint buffer = spare_.back();
    spare_.pop_back();
    alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size_bytes()), rate_);
    alSourceQueueBuffers(source_, 1, &buffer);
    pushed_ += double(samples.size()) / 2 / rate_;
    // Starts a source again that had run out before this piece came.
    if (playing_) play();
}

void SoundStream::play() {
    playing_ = true;
    ALint state = 0;
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    if (state == AL_PLAYING) return;
    takeBack();  // or what was heard already would be heard again
    alSourcePlay(source_);
}

void SoundStream::pause() {
    playing_ = false;
    alSourcePause(source_);
}

void SoundStream::setVolume(float volume) { alSourcef(source_, AL_GAIN, volume); }

// Where the source is among the buffers that it still holds.
double SoundStream::place() const {
    ALint state = 0, queued = 0, sample = 0;
    alGetSourcei(source_, AL_SOURCE_STATE, &state);
    // A stopped source gives its offset as 0, though what it still holds has been heard to the
    // end; that is what was pushed and not yet taken back.
    if (state == AL_STOPPED) {
        alGetSourcei(source_, AL_BUFFERS_QUEUED, &queued);
        return queued == 0 ? 0 : pushed_ - done_;
    }
    // Counted from the start of the queue, including played buffers that takeBack() hasn't
    // collected yet.
    alGetSourcei(source_, AL_SAMPLE_OFFSET, &sample);
    return double(sample) / rate_;
}

}  // namespace engine
