/*
 * Computes sounds sample by sample on one track and packs them as Ogg Opus. Notes and syllables
 * are added to what is already there and lengthen the track where needed, while echo, closing and
 * levelling work on the track as it stands, and so belong after the sounds that they are meant
 * for. An echo lengthens the track, so it has to come before closing, which fixes the length.
 * Noise comes from one running state, so the order of the calls changes it. Loud samples are
 * pressed down only in the copy that goes out, never on the track.
 */
#include "packer/Synthesizer.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <utility>

#include "packer/Loudness.h"

namespace Packing {
namespace {

// A whole turn is 1. The library's function takes longer, and isn't the same on every machine.
float sine(float phase) {
    // A parabola through the zeros and peaks of the sine, then bent closer to it. For a twelfth of
    // a turn the arch is 0.556, and 0.556 * (0.775 + 0.125) gives 0.5, as it should be.
    const float part = phase - std::floor(phase + 0.5f), arch = 8 * part * (1 - 2 * std::abs(part));
    return arch * (0.775f + 0.225f * std::abs(arch));
}

// Rounds the leap that a wave takes where its phase begins anew; a sharp one would ring at pitches that aren't in it.
float rounding(float part, float step) {
    // Touches only what lies within one step of the leap, about a sample on each side. It runs
    // from 0 up to 1 just before the leap and from -1 back to 0 after it, so a saw, less this,
    // meets at 0 from both sides.
    if (part < step) {
        const float after = part / step;
        return after + after - after * after - 1;
    }
    if (part > 1 - step) {
        const float before = (part - 1) / step;
        return before * before + before + before + 1;
    }
    return 0;
}

// At a phase that grows by this much with each sample.
float wave(Synthesizer::Shape shape, float phase, float step) {
    using Shape = Synthesizer::Shape;
    const float part = phase - std::floor(phase);
    switch (shape) {
        case Shape::Sine:
            return sine(phase);
        case Shape::Triangle:
            // Has corners but no leap, so it needs no rounding.
            return 4 * std::abs(part - 0.5f) - 1;
        case Shape::Square:
            // Leaps up at 0 and down at one half, so the rounding is added for the first and taken
            // away, half a turn on, for the second.
            return 0.7f * ((part < 0.5f ? 1.0f : -1.0f) + rounding(part, step) -
                           rounding(part < 0.5f ? part + 0.5f : part - 0.5f, step));
        case Shape::Saw:
            return 2 * part - 1 - rounding(part, step);
        case Shape::Bell:
            // The inner wave turns 3.51 times as fast, which gives overtones that are no whole
            // multiples of the pitch. As 3.51 isn't whole, the phase must come in unwrapped, or
            // the inner wave would jump at each turn.
            return sine(phase + 0.24f * sine(phase * 3.51f));
        case Shape::Noise:
        // Both need something remembered between samples, so play makes them itself.
        case Shape::Wind:
            break;
    }
    return 0;
}

// Lets through what lies around a pitch.
struct NoiseBand {
    // Carried from sample to sample, so each note needs a band of its own.
    float low = 0, middle = 0;

    float operator()(float sample, float pitch) {
        // The pitch is in turns per sample. The limit of 0.2, or 4800 hertz at this rate, keeps
        // the step below 1.2; with too large a step the feedback would run away.
        const float step = 2 * sine(std::min(pitch, 0.2f) / 2);
        constexpr float width = 0.5f;
        // The low part moves first, and the middle then uses its new value; this order belongs to
        // the filter.
        low += step * middle;
        middle += step * (sample - low - width * middle);
        // At its centre the band is louder by 1 / width, which this takes back.
        return middle * width;
    }
};

// A file in memory, with the place where the next write goes.
struct Memory {
    std::string bytes;
    sf_count_t place = 0;
};

// What libsndfile calls in place of a real file. Nothing is ever read back, so reading gives 0
// bytes.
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
            // Grows but never shrinks, since after seeking back a write may land on bytes in the
            // middle.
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
    // Goes from page to page and counts on each being whole. A header has 27 bytes, the last of
    // which says how many lengths follow; with lengths of 255 and 10 the page ends 27 + 2 + 265
    // bytes after its start.
    for (size_t page = 0; page + 27 <= ogg.size();) {
        const size_t segments = uint8_t(ogg[page + 26]);
        size_t end = page + 27 + segments;
        for (size_t i = 0; i < segments; ++i) end += uint8_t(ogg[page + 27 + i]);
        std::fill_n(&ogg[page + 14], 4, '\0');
        // The checksum covers its own four bytes as zeros, so they are cleared before it is
        // reckoned.
        std::fill_n(&ogg[page + 22], 4, '\0');
        uint32_t sum = 0;
        for (size_t i = page; i < end; ++i) {
            sum ^= uint32_t(uint8_t(ogg[i])) << 24;
            for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? 0x04c11db7 : 0);
        }
        // Stored with the lowest byte first.
        for (size_t i = 0; i < 4; ++i) ogg[page + 22 + i] = char(sum >> 8 * i);
        page = end;
    }
}

}  // namespace

// Lengthens the track with silence up to this sample, which must not be negative. The reference
// holds only until the track grows again.
float& Synthesizer::at(int sample) {
    if (sample >= int(track_.size())) track_.resize(size_t(sample) + 1);
    return track_[size_t(sample)];
}

Synthesizer::Note Synthesizer::instrument(std::string_view name) {
    struct Instrument {
        std::string_view name;
        Shape shape;
        float length, volume, attack, fading, softness, slide = 1;
    };
    static constexpr Instrument instruments[]{
        {"bell", Shape::Bell, 0.5f, 0.5f, 0.002f, 4, 0.2f},
        {"wood", Shape::Triangle, 0.14f, 0.5f, 0.002f, 4, 0.1f},
        {"pluck", Shape::Saw, 0.4f, 0.55f, 0.003f, 5, 0.6f},
        {"flute", Shape::Sine, 0.3f, 0.5f, 0.025f, 1.5f, 0},
        {"reed", Shape::Square, 0.25f, 0.4f, 0.01f, 1.5f, 0.6f},
        {"horn", Shape::Saw, 0.4f, 0.4f, 0.03f, 2, 0.7f},
        {"strings", Shape::Saw, 0.6f, 0.3f, 0.12f, 0.8f, 0.75f},
        {"beep", Shape::Square, 0.1f, 0.3f, 0.003f, 0, 0.4f},
        {"siren", Shape::Triangle, 0.6f, 0.5f, 0.03f, 0, 0.2f},
        {"drum", Shape::Triangle, 0.22f, 0.6f, 0.002f, 4, 0, 0.4f},
        {"crack", Shape::Wind, 0.1f, 3, 0.001f, 5, 0},
        {"wind", Shape::Wind, 0.4f, 2, 0.12f, 2, 0},
    };
    const auto found = std::ranges::find(instruments, name, &Instrument::name);
    if (found == std::end(instruments)) throw std::runtime_error("there is no instrument " + std::string(name));
    // Start and pitch keep the defaults of a note and are for the caller to set.
    return {.length = found->length,
            .slide = found->slide,
            .shape = found->shape,
            .volume = found->volume,
            .attack = found->attack,
            .fading = found->fading,
            .softness = found->softness};
}

void Synthesizer::play(const Note& note) {
    const int begin = int(note.start * rate), count = int(note.length * rate);
    if (count <= 0) return;
    // Called only to make the track long enough, because the loop writes without checking.
    at(begin + count - 1);
    // What is left after each sample.
    const int grown = std::min(int(note.attack * rate), count - 1);
    // Both are spread over the samples as roots: a fading of 4 leaves e^-4, about 0.018 of the
    // volume, at the end, and a slide of 0.4 ends at 0.4 of the pitch. As the attack leaves at
    // least one sample, nothing is divided by 0.
    const float decay = std::exp(-note.fading / float(count - grown)), slide = std::pow(note.slide, 1 / float(count));
    // How far the filter follows each sample: at once with softness 0, and still by 0.05 with
    // softness 1, so a note never falls quite silent.
    const float open = 1 - note.softness * 0.95f, all = 1 / float(count);
    float phase = 0, soft = 0, rest = note.volume, pitch = note.pitch / rate;
    NoiseBand band;
    for (int i = 0; i < count; ++i, pitch *= slide) {
        const float growth = i < grown ? float(i) / float(grown) : 1;
        if (i >= grown) rest *= decay;
        phase += pitch;
        const float tone = note.shape == Shape::Noise  ? noise()
                           : note.shape == Shape::Wind ? band(noise(), pitch)
                                                       : wave(note.shape, phase, pitch);
        soft += (tone - soft) * open;
        // The last factor takes the final tenth down to nearly 0, so that a note that doesn't fade
        // ends without a click: of 1000 samples, number 950 is halved.
        track_[size_t(begin + i)] += soft * growth * rest * std::min(float(count - i) * all * 10, 1.0f);
    }
}

void Synthesizer::speak(float start, float length, float pitch, float throat, int vowel) {
    // The tones by which a man's vowels are told apart, in hertz.
    static constexpr float vowels[][3]{
        {800, 1200, 2500}, {300, 2200, 2900}, {350, 1100, 2300}, {450, 1900, 2500}, {500, 850, 2400}};
    constexpr float strengths[]{0.5f, 1, 0.8f};
    constexpr float width = 0.975f;
    // Any number will do, as it wraps around: 7 gives the same vowel as 2.
    const auto& tones = vowels[size_t(vowel) % std::size(vowels)];
    // Each tone is a resonator that remembers its last two values. With a throat of 0.85 the tone
    // at 2500 hertz moves to 2941; the limit at 0.45 of the rate keeps it below the highest pitch
    // that samples can hold.
    float turns[3], state[3][2]{};
    for (int i = 0; i < 3; ++i)
        turns[i] =
            2 * width * std::cos(2 * std::numbers::pi_v<float> * std::min(tones[i] / throat, rate * 0.45f) / rate);

    const int begin = int(start * rate), count = int(length * rate);
    at(begin + count);
    float phase = 0, before[2]{};
    for (int i = 0; i < count; ++i) {
        const float done = float(i) / float(count);
        // Half a turn, so the syllable rises from silence and returns to it. The power moves the
        // peak forward, to about a third of its length.
        const float loud = sine(std::pow(done, 0.6f) / 2);
        // The pitch sinks from 1.05 to 0.9 of what was asked for.
        const float step = pitch * (1.05f - 0.15f * done) / rate;
        phase += step;
        const float breath = wave(Shape::Saw, phase, step) + 0.06f * noise();
        // What is as old as two samples: without it a vowel would boom.
        const float lower = std::exchange(before[1], std::exchange(before[0], breath));
        float voice = 0;
        for (int tone = 0; tone < 3; ++tone) {
            auto& [last, older] = state[tone];
            // The nearer the width is to 1, the longer and narrower the tone rings; 1 - width
            // keeps it from growing louder by that.
            const float next = (breath - lower) * (1 - width) + turns[tone] * last - width * width * older;
            older = std::exchange(last, next);
            voice += next * strengths[tone];
        }
        track_[size_t(begin + i)] += voice * loud;
    }
}

void Synthesizer::echo(float delay, float strength) {
    const int distance = int(delay * rate);
    track_.resize(track_.size() + size_t(distance) * 3);
    // Goes forward in place, so each echo is echoed again: at strength 0.5 they come with 0.5,
    // 0.25 and 0.125. There is room for three after the old end, and the rest is dropped.
    for (size_t i = size_t(distance); i < track_.size(); ++i) track_[i] += track_[i - size_t(distance)] * strength;
}

void Synthesizer::close(float length, bool breathes) {
    const size_t end = size_t(length * rate);
    // What hangs over may go round more than once. The length must come to at least one sample,
    // and a track that is too short is filled up with silence.
    for (size_t i = end; i < track_.size(); ++i) track_[i % end] += track_[i];
    track_.resize(end);
    if (!breathes) return;
    // 200, 600 and 96 samples. The last 200 become silent, the 400 before them fade out, and the
    // first 96 fade in. The closed track needs at least 600.
    constexpr size_t silent = rate / 120, falling = rate / 40, rising = rate / 250;
    for (size_t i = 0; i < falling; ++i)
        track_[end - 1 - i] *= i < silent ? 0 : float(i - silent) / float(falling - silent);
    for (size_t i = 0; i < rising; ++i) track_[i] *= float(i) / float(rising);
}

// Measures the track itself, before loud samples are pressed down; levelPeak measures them after
// it.
void Synthesizer::level(float loudness) { amplify(loudness - Packing::loudness(track_, rate, Listening::OnPhone)); }

void Synthesizer::levelPeak(float loudness) {
    constexpr float more = 3;  // that a sound may have in its low tones
    // A second time, as what is pressed down is less loud.
    for (int pass = 0; pass < 2; ++pass) {
        const std::vector<float> heard = samples();
        // The smaller gain wins. For a target of -16, with -22 on the phone and -15 in full, the
        // phone asks for 6 decibels, but the low tones allow only 2.
        amplify(std::min(loudness - peakLoudness(heard, rate, Listening::OnPhone),
                         loudness + more - peakLoudness(heard, rate, Listening::Fully)));
    }
}

void Synthesizer::amplify(float decibels) {
    constexpr float fromSilence = 60;
    // Leaves the track alone rather than raise it more than a thousandfold. An infinite gain would
    // turn its zeros into no numbers at all.
    if (decibels > fromSilence) return;
    const float factor = std::pow(10.0f, decibels / 20);
    for (float& sample : track_) sample *= factor;
}

// Nothing is cut off at the top: the louder, the more it is pressed down.
std::vector<float> Synthesizer::samples() const {
    // Up to 0.4 nothing changes, and beyond that the curve nears 0.65 without passing it: 1
    // becomes about 0.646.
    constexpr float free = 0.4f, room = 0.25f;
    std::vector<float> samples(track_);
    for (float& sample : samples)
        if (const float above = std::abs(sample) - free; above > 0)
            sample = std::copysign(free + room * std::tanh(above / room), sample);
    return samples;
}

std::string Synthesizer::file(double pressed) const {
    std::vector<float> samples = this->samples();
    // At least 1200 samples, a twentieth of a second.
    samples.resize(std::max(samples.size(), size_t(rate) / 20));  // silence needs some, too
    Memory result;
    SF_INFO info{.frames = 0,
                 .samplerate = rate,
                 .channels = 1,
                 .format = SF_FORMAT_OGG | SF_FORMAT_OPUS,
                 .sections = 0,
                 .seekable = 0};
    SNDFILE* out = sf_open_virtual(&memory, SFM_WRITE, &info, &result);
    if (!out) throw std::runtime_error(std::string("sounds can't be written: ") + sf_strerror(nullptr));
    sf_command(out, SFC_SET_COMPRESSION_LEVEL, &pressed, sizeof(pressed));
    sf_writef_float(out, samples.data(), sf_count_t(samples.size()));
    // Writes what the encoder still holds, so the bytes are complete only after this.
    sf_close(out);
    fixNumber(result.bytes);
    // A member of a local isn't moved by itself on return, so it is said here.
    return std::move(result.bytes);
}

}  // namespace Packing
