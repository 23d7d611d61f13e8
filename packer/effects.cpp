#include <sstream>

#include "engine/base/numbers.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

using Note = Synthesizer::Note;

constexpr float usualLevel = -18, quietLevel = -25, humLevel = -24;  // LUFS on a phone

// "bell e5 g5 every 0.1 for 0.4": notes of one instrument.
void playLayer(Synthesizer& sound, const std::string& instrument, std::istream& words) {
    Note note = Synthesizer::instrument(instrument);
    std::vector<std::pair<float, float>> pitches;  // from, to
    float apart = 0;
    int times = 1;
    bool swells = false;
    for (std::string word; words >> word;) {
        if (word == "swells") {
            swells = true;
        } else if (word == "every") {
            words >> apart;
        } else if (word == "times") {
            words >> times;
        } else if (word == "at") {
            words >> note.start;
        } else if (word == "for") {
            words >> note.length;
        } else if (word == "by") {
            float volume = 1;
            words >> volume;
            note.volume *= volume;
        } else {
            const auto ends = engine::split(word, '>');
            pitches.emplace_back(pitchOf(ends.front()), pitchOf(ends.back()));
        }
        if (!words) throw std::runtime_error(word + " is no part of a sound");
    }
    if (swells) note.attack = note.length * 0.95f;
    for (int i = 0; i < times; ++i)
        for (const auto& [from, to] : pitches) {
            note.pitch = from;
            if (to != from) note.slide = to / from;
            sound.play(note);
            note.start += apart;
        }
}

}  // namespace

uint32_t numberOf(std::string_view text) {
    uint32_t hash = 2166136261u;
    for (const char c : text) hash = (hash ^ uint8_t(c)) * 16777619u;
    return hash;
}

float pitchOf(std::string_view text) {
    if (const auto hertz = engine::parseNumber<float>(text)) return *hertz;
    constexpr std::string_view names = "c d ef g a b";
    const size_t name = names.find(text.front());
    const auto octave = engine::parseNumber<int>(text.substr(text.size() - 1));
    if (name == names.npos || !octave) throw std::runtime_error(std::string(text) + " is no pitch");
    const float steps = float(name) + (text.size() == 3 ? 1 : 0) - 9 + float(*octave - 4) * 12;
    return 440 * std::pow(2.0f, steps / 12);
}

Effect::Effect(std::string_view recipe) {
    Synthesizer sound(numberOf(recipe));
    float level = usualLevel, circle = 0, echo = 0;
    for (const auto layer : engine::split(recipe, ',')) {
        std::istringstream words{std::string(layer)};
        words.imbue(std::locale::classic());
        std::string word;
        words >> word;
        if (word == "quiet") {
            level = quietLevel;
        } else if (word == "loop") {
            words >> circle;
            level = humLevel;
        } else if (word == "echo") {
            words >> echo;
        } else if (word == "ends") {
            words >> ends;
        } else {
            playLayer(sound, word, words);
        }
    }
    if (echo > 0) sound.echo(echo, 0.35f);
    loops = circle > 0;
    if (loops) sound.close(circle, true);
    sound.levelPeak(level);
    file = sound.file(0.9);
}

}  // namespace Packing
