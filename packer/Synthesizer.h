#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Packing {

// Makes sounds out of nothing: notes, noises and voices, laid over each other on one track.
class Synthesizer {
public:
    static constexpr int rate = 24000;

    enum class Shape { Sine, Triangle, Square, Saw, Bell, Noise, Wind };
    struct Note {
        float start = 0;  // seconds
        float length = 0.2f;
        float pitch = 440;  // hertz, at the start; wind is noise around this pitch
        float slide = 1;    // the pitch at the end is that much higher
        Shape shape = Shape::Sine;
        float volume = 0.5f;
        float attack = 0.005f;  // seconds until it is as loud as it gets; then it fades
        float fading = 4;       // how much it does so; 0 not before its end
        float softness = 0.5f;  // 0 lets all high tones through, 1 none
    };
    // A note as this instrument plays it: "bell", "horn", "drum" and so on. Throws when there is no such instrument.
    static Note instrument(std::string_view name);

    // The same seed makes the same noise.
    explicit Synthesizer(uint32_t seed) : random_(seed) {}

    void play(const Note& note);
    // A syllable with this pitch, its vowel chosen by a number. The shorter the speaker's throat, the higher all tones
    // of the vowel: 1 is a man's, 0.85 a woman's.
    void speak(float start, float length, float pitch, float throat, int vowel);
    void echo(float delay, float strength);
    // Cuts the track to this length; what still sounds then goes on at its beginning, so that it can be played in a
    // circle. Packing spoils the last waves: where no beat hides that, the track takes a breath before it begins anew.
    void close(float length, bool breathes = false);

    // Makes the track as loud as this on a phone, in LUFS: on the whole, or where it is loudest.
    void level(float loudness);
    void levelPeak(float loudness);

    std::vector<float> samples() const;
    // A sound file with them. It is the smaller, the closer `pressed` is to 1.
    std::string file(double pressed = 0.8) const;

private:
    float noise() {
        random_ = random_ * 1664525 + 1013904223;
        return float(int32_t(random_)) / 2147483648.0f;
    }
    float& at(int sample);
    void amplify(float decibels);

    uint32_t random_;
    std::vector<float> track_;
};

}  // namespace Packing
