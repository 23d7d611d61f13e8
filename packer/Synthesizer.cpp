#include "packer/Synthesizer.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <utility>

namespace Packing {
namespace {

constexpr float tau = 2 * std::numbers::pi_v<float>;

float wave(Synthesizer::Shape shape, float phase) {
    using Shape = Synthesizer::Shape;
    const float part = phase - std::floor(phase);
    switch (shape) {
        case Shape::Sine:
            return std::sin(tau * phase);
        case Shape::Triangle:
            return 4 * std::abs(part - 0.5f) - 1;
        case Shape::Square:
            return part < 0.5f ? 0.7f : -0.7f;
        case Shape::Saw:
            return 2 * part - 1;
        case Shape::Bell:
            return std::sin(tau * phase + 1.5f * std::sin(tau * phase * 3.51f));
        case Shape::Noise:
            break;
    }
    return 0;
}

struct Memory {
    std::string bytes;
    sf_count_t place = 0;
};

SF_VIRTUAL_IO memory{
    .get_filelen = [](void* user) { return sf_count_t(static_cast<Memory*>(user)->bytes.size()); },
    .seek =
        [](sf_count_t offset, int from, void* user) {
            auto& [bytes, place] = *static_cast<Memory*>(user);
            return place = offset + (from == SEEK_SET ? 0 : from == SEEK_CUR ? place : sf_count_t(bytes.size()));
        },
    .read = [](void*, sf_count_t, void*) { return sf_count_t(0); },
    .write =
        [](const void* data, sf_count_t count, void* user) {
            auto& [bytes, place] = *static_cast<Memory*>(user);
            bytes.resize(std::max(bytes.size(), size_t(place + count)));
            std::copy_n(static_cast<const char*>(data), count, bytes.begin() + place);
            place += count;
            return count;
        },
    .tell = [](void* user) { return static_cast<Memory*>(user)->place; },
};

// The stream in an Ogg file has a number drawn by chance. Here it is always 0, and the checksum of each page is right
// again.
void fixNumber(std::string& ogg) {
    for (size_t page = 0; page + 27 <= ogg.size();) {
        const size_t segments = uint8_t(ogg[page + 26]);
        size_t end = page + 27 + segments;
        for (size_t i = 0; i < segments; ++i) end += uint8_t(ogg[page + 27 + i]);
        std::fill_n(&ogg[page + 14], 4, '\0');
        std::fill_n(&ogg[page + 22], 4, '\0');
        uint32_t sum = 0;
        for (size_t i = page; i < end; ++i) {
            sum ^= uint32_t(uint8_t(ogg[i])) << 24;
            for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? 0x04c11db7 : 0);
        }
        for (size_t i = 0; i < 4; ++i) ogg[page + 22 + i] = char(sum >> 8 * i);
        page = end;
    }
}

}  // namespace

float& Synthesizer::at(int sample) {
    if (sample >= int(track_.size())) track_.resize(size_t(sample) + 1);
    return track_[size_t(sample)];
}

void Synthesizer::play(const Note& note) {
    const int begin = int(note.start * rate), count = int(note.length * rate);
    // What is left after each sample.
    const float decay = std::exp(-4 / float(count)), slide = std::pow(note.slide, 1 / float(count));
    float phase = 0, soft = 0, rest = 1, pitch = note.pitch / rate;
    for (int i = 0; i < count; ++i, rest *= decay, pitch *= slide) {
        const float done = float(i) / float(count), time = float(i) / rate;
        const float loud = std::min(time / note.attack, 1.0f) * rest * std::min((1 - done) * 10, 1.0f);
        phase += pitch;
        const float tone = note.shape == Shape::Noise ? noise() : wave(note.shape, phase);
        soft += (tone - soft) * (1 - note.softness * 0.95f);
        at(begin + i) += soft * loud * note.volume;
    }
}

void Synthesizer::speak(float start, float length, float pitch, int vowel) {
    // The two tones that tell vowels apart, in hertz.
    static constexpr float vowels[][2]{{800, 1200}, {300, 2300}, {350, 1000}, {450, 1900}, {500, 850}};
    const auto& formants = vowels[size_t(vowel) % std::size(vowels)];
    const int begin = int(start * rate), count = int(length * rate);
    float phase = 0, state[2][2]{};
    for (int i = 0; i < count; ++i) {
        const float done = float(i) / float(count);
        const float loud = std::sin(std::numbers::pi_v<float> * std::pow(done, 0.6f));
        phase += pitch * (1.05f - 0.15f * done) / rate;
        const float breath = wave(Shape::Saw, phase) + 0.1f * noise();
        float voice = 0;
        for (int f = 0; f < 2; ++f) {
            // A resonator around the tone.
            constexpr float width = 0.985f;
            auto& [last, before] = state[f];
            const float next =
                breath * (1 - width) + 2 * width * std::cos(tau * formants[f] / rate) * last - width * width * before;
            before = std::exchange(last, next);
            voice += next;
        }
        at(begin + i) += voice * loud;
    }
}

void Synthesizer::echo(float delay, float strength) {
    const int distance = int(delay * rate);
    track_.resize(track_.size() + size_t(distance) * 3);
    for (size_t i = size_t(distance); i < track_.size(); ++i) track_[i] += track_[i - size_t(distance)] * strength;
}

void Synthesizer::close(float length) {
    const size_t end = size_t(length * rate);
    for (size_t i = end; i < track_.size(); ++i) track_[i % end] += track_[i];
    track_.resize(end);
}

std::vector<float> Synthesizer::samples() const {
    float loudest = 0.001f;
    for (const float sample : track_) loudest = std::max(loudest, std::abs(sample));
    std::vector<float> samples(track_);
    for (float& sample : samples) sample *= 0.8f / loudest;
    return samples;
}

std::string Synthesizer::file() const {
    const std::vector<float> samples = this->samples();
    Memory result;
    SF_INFO info{.frames = 0,
                 .samplerate = rate,
                 .channels = 1,
                 .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS,
                 .sections = 0,
                 .seekable = 0};
    SNDFILE* out = sf_open_virtual(&memory, SFM_WRITE, &info, &result);
    if (!out) throw std::runtime_error(std::string("sounds can't be written: ") + sf_strerror(nullptr));
    sf_writef_float(out, samples.data(), sf_count_t(samples.size()));
    sf_close(out);
    fixNumber(result.bytes);
    return std::move(result.bytes);
}

}  // namespace Packing
