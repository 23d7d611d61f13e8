#pragma once

#include <random>
#include <string>
#include <string_view>
#include <vector>

namespace Packing {

// Makes sounds out of nothing: notes, noises and voices, laid over each other on one track.
class Synthesizer {
public:
    static constexpr int rate = 22050;

    enum class Shape { Sine, Triangle, Square, Saw, Noise, Bell };
    struct Note {
        float start = 0;  // seconds
        float length = 0.2f;
        float pitch = 440;  // hertz, at the start
        float slide = 1;    // the pitch at the end is that much higher
        Shape shape = Shape::Sine;
        float volume = 0.5f;
        float attack = 0.005f;  // seconds until it is as loud as it gets; then it fades
        float softness = 0.5f;  // 0 lets all high tones through, 1 none
    };

    // The same seed makes the same noise.
    explicit Synthesizer(uint32_t seed) : random_(seed) {}

    void play(const Note& note);
    // A syllable of a voice with this pitch, its vowel chosen by a number.
    void speak(float start, float length, float pitch, int vowel);
    void echo(float delay, float strength);
    // Cuts the track to this length; what still sounds then goes on at its beginning, so that it can be played in a
    // circle.
    void close(float length);

    // The track, no louder than it may be; then as a sound file.
    std::vector<float> samples() const;
    std::string file() const;

private:
    float noise() { return std::uniform_real_distribution<float>(-1, 1)(random_); }
    float& at(int sample);

    std::mt19937 random_;
    std::vector<float> track_;
};

// A short sound that fits the name of its cue: "SYS_CANCEL_NRM" sounds like taking a step back.
std::string effect(std::string_view cue);
// A few bars of music that can be played in a circle.
std::string music(std::string_view piece);
// The music of the opening film, from the night over the town to the title.
Synthesizer openingTheme();
// A spoken line; lines of one speaker have one voice.
std::string line(std::string_view speaker, std::string_view cue);
std::string cry(std::string_view cue);  // of a devil

}  // namespace Packing
