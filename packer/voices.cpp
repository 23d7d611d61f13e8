/*
 * Makes sounds out of names and words: line() babbles a few syllables for a speaker, cry() gives a
 * devil's short cry, and masterOf() tells whose line a cue is. The tables hold the pitch and
 * throat of speakers and kinds, and cry() puts a kind and a feeling together. Both sounds are
 * seeded from the text they are given, go syllable by syllable into one Synthesizer, and are
 * levelled alike before the file is taken from it.
 */
#include <random>

#include "packer/sounds.h"

namespace Packing {
namespace {

constexpr float voiceLevel = -18;  // LUFS on a phone

struct Speaker {
    std::string_view name;
    float pitch = 0;   // hertz
    float throat = 1;  // its length; a man's is 1
};
constexpr Speaker unknown{"", 160, 0.95f};
// The last eight are only heard in stories.
constexpr Speaker speakers[]{
    {"male", 132, 0.98f},     {"female", 222, 0.85f},  {"dorrin", 118},         {"korvish", 94, 1.03f},
    {"fendra", 262, 0.8f},    {"tansy", 284, 0.78f},   {"velka", 205, 0.87f},   {"ombra", 178, 0.9f},
    {"haskel", 104, 1.02f},   {"lunetta", 236, 0.84f}, {"tollek", 146, 0.96f},  {"miravel", 190, 0.89f},
    {"graveward", 84, 1.06f}, {"wendle", 345, 0.68f},  {"fountain", 310, 0.8f}, {"dealer", 165, 0.75f},
    {"tyrant", 80, 1.2f},     {"bishop", 96, 1.12f},   {"ogre", 74, 1.14f},     {"eater", 108, 1.2f},
    {"driver", 124, 1.02f},   {"hare", 350, 0.74f},    {"lantern", 320, 0.8f},  {"princess", 246, 0.83f},
};

// Who has the lines whose names begin so. The fountains and card dealers of the dungeon have no figure.
struct Master {
    std::string_view prefix, name;
};
constexpr Master masters[]{
    {"FUSION", "haskel"}, {"BUILDUP", "lunetta"}, {"SHOP", "tollek"},   {"GACHA", "miravel"},
    {"HQ", "graveward"},  {"GO", "graveward"},    {"HEAL", "fountain"}, {"TRAP", "dealer"},
};

struct Kind {
    std::string_view name;
    float pitch, throat;
    int vowel;  // of its joy; the other feelings have the next ones
};
constexpr Kind kinds[]{
    {"imp", 290, 0.72f, 1}, {"maiden", 330, 0.8f, 3}, {"giant", 84, 1.2f, 4}, {"beast", 126, 1.05f, 0}};

// How a feeling sounds: so many syllables, each higher or lower than the one before.
struct Feeling {
    std::string_view name;
    int syllables;
    float rise, length;
    int vowel;
};
constexpr Feeling feelings[]{{"joy", 3, 1.16f, 0.12f, 0},     {"anger", 2, 0.92f, 0.2f, 4},
                             {"sad", 2, 0.85f, 0.3f, 1},      {"think", 1, 1.05f, 0.34f, 3},
                             {"btl_skil", 2, 1.3f, 0.15f, 0}, {"btl_damage", 1, 0.75f, 0.09f, 1},
                             {"btl_dead", 3, 0.75f, 0.1f, 3}};

}  // namespace

// The part before the first underscore must equal a prefix as a whole: "SHOP_01" gives "tollek". A
// cue without an underscore is compared in full, and an empty name comes back when nothing
// matches.
std::string_view masterOf(std::string_view cue) {
    const auto found = std::ranges::find(masters, cue.substr(0, cue.find('_')), &Master::prefix);
    return found != std::end(masters) ? found->name : "";
}

std::string line(std::string_view speaker, std::string_view words) {
    const auto known = std::ranges::find(speakers, speaker, &Speaker::name);
    const Speaker& voice = known != std::end(speakers) ? *known : unknown;
    // The speaker is part of this seed too, so two speakers needn't share the rhythm of the same
    // words.
    std::mt19937 random(numberOf(speaker) ^ numberOf(words));
    Synthesizer sound(numberOf(words));
    float time = 0.02f;
    for (unsigned syllables = 4 + random() % 6; syllables > 0; --syllables) {
        const float length = 0.09f + float(random() % 60) / 1000;
        sound.speak(time, length, voice.pitch * (0.95f + float(random() % 20) / 100), voice.throat, int(random() % 5));
        // About one syllable in five is followed by a pause of 120 ms, the others by 10 ms.
        time += length + (random() % 5 == 0 ? 0.12f : 0.01f);
    }
    sound.levelPeak(voiceLevel);
    return sound.file();
}

std::string cry(std::string_view cue) {
    // Takes the first entry whose name occurs anywhere in the cue, so the order of a table decides
    // when two would fit.
    const auto named = [cue](const auto& all) {
        const auto found = std::ranges::find_if(all, [cue](const auto& one) { return cue.find(one.name) != cue.npos; });
        if (found == std::end(all)) throw std::runtime_error("nothing says how a devil cries " + std::string(cue));
        return *found;
    };
    const Kind kind = named(kinds);
    const Feeling feeling = named(feelings);
    Synthesizer sound(numberOf(cue));
    float pitch = kind.pitch;
    // Syllables start 85% of their length apart and so overlap a little. A joyful imp goes 290,
    // 336.4 and 390.2 hertz, starting at 0, 0.102 and 0.204 seconds.
    for (int i = 0; i < feeling.syllables; ++i, pitch *= feeling.rise)
        sound.speak(feeling.length * 0.85f * float(i), feeling.length, pitch, kind.throat,
                    kind.vowel + feeling.vowel + i);
    sound.levelPeak(voiceLevel);
    return sound.file();
}

}  // namespace Packing
