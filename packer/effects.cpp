/*
 * Makes a sound from a line of text. The recipe is split at its commas, and each piece either sets
 * something for the whole sound or names an instrument whose notes go into one synthesizer. Echo,
 * loop and level are applied after all pieces, wherever they stand in the text.
 */
#include <sstream>

#include "engine/base/numbers.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

using Note = Synthesizer::Note;

constexpr float usualLevel = -18, quietLevel = -25, humLevel = -24;  // LUFS on a phone

// What has to follow a word.
template <class Value>
void take(std::istream& words, const std::string& word, Value& value) {
    if (!(words >> value)) throw std::runtime_error("a sound has " + word + " and nothing that follows");
}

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
            take(words, word, apart);
        } else if (word == "times") {
            take(words, word, times);
        } else if (word == "at") {
            take(words, word, note.start);
        } else if (word == "for") {
            take(words, word, note.length);
        } else if (word == "by") {
            float volume = 1;
            take(words, word, volume);
            note.volume *= volume;
        } else {
            const auto ends = engine::split(word, '>');
            pitches.emplace_back(pitchOf(ends.front()), pitchOf(ends.back()));
        }
    }
    // Waits until all words are read, since "for" may come after "swells".
    if (swells) note.attack = note.length * 0.95f;
    // "bell c4 g4 at 1 every 0.1 times 2" starts its notes at 1, 1.1, 1.2 and 1.3; without "every"
    // all start together.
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
    // As an unsigned byte, a character beyond ASCII gives the same number whether char is signed
    // or not.
    for (const char c : text) hash = (hash ^ uint8_t(c)) * 16777619u;
    return hash;
}

float pitchOf(std::string_view text) {
    if (const auto hertz = engine::parseNumber<float>(text)) return *hertz;
    // A letter's place is its number of half steps above c, with gaps for the sharps: d is 2, e is
    // 4 and f is 5.
    constexpr std::string_view names = "c d ef g a b";
    const size_t name = names.find(text.substr(0, 1));
    const bool isSharp = text.substr(0, 2).ends_with('#');
    const auto octave = engine::parseNumber<int>(text.substr(std::min<size_t>(text.size(), isSharp ? 2 : 1)));
    if (name == names.npos || !octave) throw std::runtime_error(std::string(text) + " is no pitch");
    // Half steps from a4, which has 440 hertz: e5 gives 4 - 9 + 12 = 7, so about 659 hertz.
    const float steps = float(name) + float(isSharp) - 9 + float(*octave - 4) * 12;
    return 440 * std::pow(2.0f, steps / 12);
}

Effect::Effect(std::string_view recipe) {
    Synthesizer sound(numberOf(recipe));
    float level = usualLevel, circle = 0, echo = 0;
    for (const auto layer : engine::split(recipe, ',')) {
        std::istringstream words{std::string(layer)};
        // Keeps the point as the decimal mark, whatever the global locale is.
        words.imbue(std::locale::classic());
        std::string word;
        words >> word;
        if (word == "quiet") {
            // "loop" sets the level too, so the later of the two words wins.
            level = quietLevel;
        } else if (word == "loop") {
            take(words, word, circle);
            level = humLevel;
        } else if (word == "echo") {
            take(words, word, echo);
        } else if (word == "ends") {
            take(words, word, ends);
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
