/*
 * Makes sounds out of nothing but names. effect, music, line and cry hash the name they are given,
 * seed a Synthesizer with the number, choose notes by the words found in the name, and return the
 * finished file. Notes are mostly given as steps of a scale, which step turns into hertz.
 * openingTheme is the exception: its tune and chords are written out, and it returns the
 * Synthesizer itself, from which music takes the file for "bgm_op". No state outlives a call.
 */
#include "packer/Synthesizer.h"

namespace Packing {
namespace {

using Note = Synthesizer::Note;
using Shape = Synthesizer::Shape;

// The same number for the same text, on every machine.
uint32_t number(std::string_view text) {
    // This is 32-bit FNV-1a. The cast to uint8_t gives bytes above 127 the same value whether char
    // is signed or not, and the unsigned product may wrap. Another hash would change the seeds,
    // and with them the pitches and melodies.
    uint32_t hash = 2166136261u;
    for (const char c : text) hash = (hash ^ uint8_t(c)) * 16777619u;
    return hash;
}

// Finds the words anywhere in the cue, also inside longer words, and minds upper and lower case.
bool has(std::string_view cue, std::initializer_list<std::string_view> words) {
    return std::ranges::any_of(words, [cue](std::string_view word) { return cue.find(word) != cue.npos; });
}

// The pitch of a step of a scale, counted from its root.
float step(float root, std::span<const int> scale, int index) {
    // Rounds the octave down for negative steps too, so that the rest is a valid place in the
    // scale. With the five steps of calm, -1 gives octave -1 and place 4, which is 9 - 12 = 3
    // semitones below the root; 7 gives octave 1 and place 2, 16 semitones above it.
    const int count = int(scale.size()), octave = index >= 0 ? index / count : (index - count + 1) / count;
    return root * std::pow(2.0f, float(octave) + float(scale[size_t(index - octave * count)]) / 12);
}

// Semitones above the root within one octave. step takes the length of a scale as its octave, so
// step 7 is the octave in major and minor, but step 5 is in calm.
constexpr int major[]{0, 2, 4, 5, 7, 9, 11}, minor[]{0, 2, 3, 5, 7, 8, 10}, calm[]{0, 2, 4, 7, 9};

}  // namespace

// Picks a recipe by the first group of words that matches, so the order of the branches counts.
// "CLOSE" contains "LOSE" and must be tried before the failures; "RANKUP" and "LVUP" contain "UP"
// and must come before the small gains; "GCH_SUMMON" comes before "SUMMON".
std::string effect(std::string_view cue) {
    const uint32_t seed = number(cue);
    Synthesizer sound(seed);
    // One of five roots, from 392 hertz up to four semitones higher, so that cues with the same
    // recipe can still differ.
    const float root = 392 * std::pow(2.0f, float(seed % 5) / 12);

    // Plays steps of the calm scale one after another, their starts apart seconds from each other;
    // a length greater than apart lets them overlap.
    const auto notes = [&](std::initializer_list<int> steps, float apart, Shape shape, float length) {
        float start = 0;
        for (const int index : steps) {
            sound.play({.start = start, .length = length, .pitch = step(root, calm, index), .shape = shape});
            start += apart;
        }
    };
    // A triangle tone with quieter noise over the same time. Both start at 0, whatever has been
    // played before.
    const auto sweep = [&](float from, float rise, float length, float volume = 0.5f) {
        sound.play({.length = length,
                    .pitch = from,
                    .slide = rise,
                    .shape = Shape::Triangle,
                    .volume = volume,
                    .attack = length / 4});
        sound.play(
            {.length = length, .shape = Shape::Noise, .volume = volume / 2, .attack = length / 3, .softness = 0.8f});
    };

    if (has(cue, {"GCH_SUMMON"})) {
        // The gate opens at once, or after its light has swelled for as long as the stage takes.
        const float opens = has(cue, {"ANM01"}) ? 3.4f : has(cue, {"ANM02"}) ? 0.3f : 0;
        // The bells come faster and faster as they climb: with opens at 3.4 the first gap is about
        // 0.34 seconds, the last ones little more than 0.06. That fixed share also makes sure that
        // the loop ends. With opens at 0 it plays nothing.
        for (float start = 0, index = -3; start < opens; start += 0.06f + (opens - start) / 12, ++index)
            sound.play({.start = start,
                        .length = 0.7f,
                        .pitch = step(root / 2, calm, int(index)),
                        .shape = Shape::Bell,
                        .volume = 0.22f});
        // The attack lasts until the gate opens, so the swell is at its height just then.
        if (opens > 0)
            sound.play({.length = opens + 0.2f,
                        .pitch = root / 8,
                        .slide = 4,
                        .shape = Shape::Saw,
                        .volume = 0.3f,
                        .attack = opens,
                        .softness = 0.85f});
        sound.play({.start = opens, .length = 1.2f, .shape = Shape::Noise, .volume = 0.6f, .softness = 0.8f});
        sound.play(
            {.start = opens, .length = 0.9f, .pitch = 110, .slide = 0.35f, .shape = Shape::Sine, .volume = 0.9f});
        // The step sets the delay as well, so wider leaps wait longer: step 10 starts 0.3 seconds
        // after step 0.
        for (const int index : {0, 2, 3, 5, 7, 10})
            sound.play({.start = opens + 0.03f * float(index),
                        .length = 1.6f,
                        .pitch = step(root, calm, index),
                        .shape = Shape::Bell,
                        .volume = 0.25f});
        sound.echo(0.17f, 0.35f);
    } else if (has(cue, {"SKL_FIRE", "SKL_FORCE", "SKL_DARK"})) {
        sweep(has(cue, {"FORCE"}) ? root : root / 4, has(cue, {"DARK"}) ? 0.4f : 2.2f, 0.6f, 0.7f);
        // Starts before the sweep of 0.6 seconds is over, so the burst grows out of it.
        sound.play({.start = 0.42f, .length = 0.5f, .shape = Shape::Noise, .volume = 0.7f, .softness = 0.75f});
    } else if (has(cue, {"SKL_ELEC"})) {
        // Later bursts are longer, from 0.1 to 0.52 seconds, and from the second on each runs into
        // the next.
        for (const float start : {0.0f, 0.12f, 0.3f, 0.42f})
            sound.play(
                {.start = start, .length = 0.1f + start, .shape = Shape::Noise, .volume = 0.7f, .softness = 0.2f});
    } else if (has(cue, {"SKL_ICE", "SKL_LIGHT", "SKL_ALMIGHTY"})) {
        notes({5, 9, 7, 12, 10, 14}, has(cue, {"ICE"}) ? 0.05f : 0.085f, Shape::Bell, 0.5f);
        sound.echo(0.1f, 0.4f);
    } else if (has(cue, {"CANCEL", "CLOSE", "_OUT", "DOWN", "FINISH", "END"})) {
        notes({4, 2}, 0.06f, Shape::Triangle, 0.16f);
    } else if (has(cue, {"ERROR", "FAIL", "MISS", "LOSE", "LOCK"})) {
        // Negative steps lie below the root, here 8 and then 10 semitones.
        notes({-3, -4}, 0.09f, Shape::Square, 0.2f);
    } else if (has(cue, {"DAMAGE", "HIT", "SLASH", "KNOCK", "SHUT", "EXPLOSION", "EAT"})) {
        sound.play({.length = 0.25f, .shape = Shape::Noise, .volume = 0.8f, .softness = 0.6f});
        sound.play({.length = 0.3f, .pitch = 160, .slide = 0.3f, .shape = Shape::Sine, .volume = 0.9f});
    } else if (has(cue, {"RANKUP", "LVUP", "LEVEL", "WIN", "CLEAR", "JACKPOT", "CMP", "TITLE", "RWD", "COMPLETE"})) {
        notes({0, 2, 3, 5, 7}, 0.09f, Shape::Bell, 0.5f);
        sound.echo(0.11f, 0.35f);
    } else if (has(cue, {"GET", "SUC", "UP", "BONUS", "CURE", "HEAL", "RESPAWN", "FAME"})) {
        notes({2, 4, 7}, 0.07f, Shape::Bell, 0.35f);
        sound.echo(0.09f, 0.3f);
    } else if (has(cue, {"ANM", "VFX", "SUMMON", "GATE", "CHANGE", "SHIFT", "ROTATE", "ROULETTE"})) {
        sweep(root / 2, 2.5f, 0.7f);
        notes({0, 4, 7, 9}, 0.12f, Shape::Bell, 0.6f);
        sound.echo(0.13f, 0.4f);
    } else if (has(cue, {"OPEN", "_IN", "START", "APR", "FIND", "NOTICE", "CALL"})) {
        notes({0, 3}, 0.06f, Shape::Triangle, 0.2f);
        sweep(root, 1.8f, 0.2f, 0.2f);
    } else if (has(cue, {"STEP", "TYPING", "CNT", "GAGE", "SELECT", "MOVE"})) {
        sound.play({.length = 0.05f, .pitch = root * 2, .shape = Shape::Triangle, .volume = 0.4f});
    } else {
        notes({2, 5}, 0.045f, Shape::Bell, 0.18f);
    }
    return sound.file();
}

// Composes eight bars from the piece's name: chords, bass, a random melody and, for battles and
// big pieces, drums. Words in the name set the tempo, the scale and the instruments.
std::string music(std::string_view piece) {
    if (piece == "bgm_op") return openingTheme().file();
    const uint32_t seed = number(piece);
    const bool isBattle = has(piece, {"btl"}), isDark = isBattle || has(piece, {"drama", "gd", "fusion"});
    const bool isBig = has(piece, {"title", "op", "boss", "result"});
    const float beat = 60.0f / (isBattle ? 152 : isBig ? 104 : 88);
    const std::span<const int> scale = isDark ? std::span<const int>(minor) : major;
    const float root = 110 * std::pow(2.0f, float(seed % 7) / 12);
    static constexpr int roads[][4]{{0, 5, 3, 4}, {0, 3, 5, 4}, {0, 4, 5, 3}, {0, 2, 3, 4}};
    // Dividing by 7 first makes the choice of chords independent of the root's. Seed 37 gives a
    // root 2 semitones up, and 5 % 4 = 1 picks the second row.
    const auto& chords = roads[seed / 7 % std::size(roads)];

    Synthesizer sound(seed);
    // Remainders of the raw numbers are used, since the standard fixes what mt19937 yields but not
    // what its distributions make of it. One draw more or less changes all later notes of the
    // piece.
    std::mt19937 random(seed);
    int melody = 7;
    constexpr int bars = 8;
    for (int bar = 0; bar < bars; ++bar) {
        const int chord = chords[bar % 4];
        const float start = float(bar) * 4 * beat;
        // Every second step of the scale makes a triad. It lasts 4.4 beats, so that it overlaps
        // the next bar's chord.
        for (const int third : {0, 2, 4})
            sound.play({.start = start,
                        .length = 4.4f * beat,
                        .pitch = step(root * 2, scale, chord + third),
                        .shape = Shape::Saw,
                        .volume = 0.09f,
                        .attack = beat / 2,
                        .softness = 0.9f});
        for (int i = 0; i < (isBattle ? 8 : 4); ++i)
            sound.play({.start = start + float(i) * (isBattle ? 0.5f : 1) * beat,
                        .length = beat,
                        .pitch = step(root, scale, chord) / 2,
                        .shape = Shape::Triangle,
                        .volume = 0.4f,
                        .softness = 0.3f});
        for (int i = 0; i < 8; ++i) {
            const float time = start + float(i) * beat / 2;
            // Mostly small steps, and a note of the chord where the beat is strong.
            melody = std::clamp(melody + int(random() % 5) - 2, 5, 16);
            // Replaces the step just drawn with the chord's root, third or fifth, an octave up.
            // The highest chord here, 5, gives 16 at most, which keeps to the limits above.
            if (i % 4 == 0) melody = chord + 7 + int(random() % 3) * 2;
            // Notes on the beat always sound, those between them one time in three. The number is
            // drawn only for odd i.
            if (i % 2 == 0 || random() % 3 == 0)
                sound.play({.start = time,
                            .length = beat * 1.5f,
                            .pitch = step(root * 2, scale, melody),
                            .shape = isBattle ? Shape::Square : Shape::Bell,
                            .volume = isBattle ? 0.1f : 0.16f,
                            .softness = 0.5f});
            if (!isBattle && !isBig) continue;
            sound.play({.start = time,
                        .length = 0.06f,
                        .shape = Shape::Noise,
                        .volume = i % 2 ? 0.12f : 0.06f,
                        .softness = 0});
            // A low drum on beats one and three, and a burst of noise on two and four.
            if (i % 4 == 0) sound.play({.start = time, .length = 0.2f, .pitch = 130, .slide = 0.3f, .volume = 0.8f});
            if (i % 4 == 2)
                sound.play({.start = time, .length = 0.15f, .shape = Shape::Noise, .volume = 0.35f, .softness = 0.4f});
        }
    }
    // The loop is exactly 32 beats long, about 21.8 seconds at 88 beats a minute, though the last
    // bar's notes ring beyond it.
    sound.close(bars * 4 * beat);
    return sound.file();
}

// Two bars of night, two with the first notes of the tune, six at full strength, and a last chord over the title.
Synthesizer openingTheme() {
    constexpr float beat = 0.5f, root = 110;
    // Bars are counted from 0. These numbers must agree with the tune, which has eight characters
    // a bar: its loud part starts at character 32, which is bar 4, and its last note at 80, which
    // is bar 10.
    constexpr int chords[]{0, 5, 0, 6, 0, 5, 2, 6, 3, 4, 0, 0, 0}, firstLoud = 4, last = 10;
    // Steps of the scale, one for each half of a beat; points hold the note.
    constexpr std::string_view tune =
        "................"
        "4...2...3...1..."
        "4..23.4.5..42.0.4..24.6.6..43.1.3.5.7.5.4.6.8.68"
        "7.......................";
    Synthesizer sound(1);
    // Octaves count from the root of 110 hertz, so -1 is the bass and 2 the tune.
    const auto pitch = [&](int octave, int index) { return step(root * std::exp2(float(octave)), minor, index); };
    const auto drum = [&](float start, float from, float volume, float noise) {
        sound.play({.start = start, .length = 0.3f, .pitch = from, .slide = 0.3f, .volume = volume});
        sound.play({.start = start, .length = 0.18f, .shape = Shape::Noise, .volume = noise, .softness = 0.4f});
    };

    for (int bar = 0; bar <= last; ++bar) {
        const int chord = chords[bar];
        const float start = float(bar) * 4 * beat, length = bar == last ? 12 * beat : 4.6f * beat;
        const bool isLoud = bar >= firstLoud && bar < last;
        for (const int third : {0, 2, 4, 7})
            for (const float tuning : {0.997f, 1.003f})
                sound.play({.start = start,
                            .length = length,
                            .pitch = pitch(1, chord + third) * tuning,
                            .shape = Shape::Saw,
                            .volume = bar < 2 ? 0.07f : 0.1f,
                            .attack = bar == last ? 0.02f : beat / 2,
                            .softness = 0.85f});
        for (int i = 0; i < 8; ++i) {
            const float time = start + float(i) * beat / 2;
            constexpr int broken[]{0, 2, 4, 7, 9, 7, 4, 2};
            if (!isLoud)
                sound.play({.start = time,
                            .length = 1.2f,
                            .pitch = pitch(2, chord + broken[i]),
                            .shape = Shape::Bell,
                            .volume = 0.16f});
            // The bass enters in bar 2 with two long notes a bar; in the loud part it plays every
            // half beat, each fourth one an octave higher.
            if (bar >= 2 && (isLoud || i % 4 == 0))
                sound.play({.start = time,
                            .length = isLoud ? 0.4f : 1.6f,
                            .pitch = pitch(-1, chord) * (isLoud && i % 4 == 3 ? 2 : 1),
                            .shape = Shape::Saw,
                            .volume = 0.3f,
                            .softness = 0.8f});
            if (!isLoud) continue;
            if (i % 4 == 0 || i == 5) drum(time, 130, 0.45f, 0.08f);
            if (i % 4 == 2) drum(time, 220, 0.15f, 0.25f);
            sound.play({.start = time, .length = 0.05f, .shape = Shape::Noise, .volume = 0.08f, .softness = 0});
        }
    }
    // Drums roll towards the loud part, and towards the last chord.
    for (const int bar : {firstLoud - 1, last - 1})
        for (int i = 0; i < 16; ++i) {
            // Sixteen hits, a quarter of a beat apart, fill the bar and grow from a sixteenth of
            // the strength to all of it.
            const float strength = float(i + 1) / 16;
            drum((float(bar) * 4 + float(i) / 4) * beat, 170, 0.35f * strength, 0.3f * strength);
        }
    for (const int bar : {2, firstLoud, last}) {
        const float start = float(bar) * 4 * beat;
        sound.play({.start = start, .length = 2.5f, .pitch = 75, .slide = 0.5f, .volume = 0.35f});
        sound.play(
            {.start = start, .length = 2, .shape = Shape::Noise, .volume = bar == 2 ? 0.05f : 0.15f, .softness = 0.1f});
    }
    for (size_t i = 0; i < tune.size(); ++i) {
        if (tune[i] == '.') continue;
        // A note lasts until the next digit. After the last one the search finds nothing and
        // returns npos, which min cuts to the tune's end. "4..." makes 4 * 0.25 + 0.5 = 1.5
        // seconds, the half second being its ringing out.
        const size_t end = std::min(tune.find_first_not_of('.', i + 1), tune.size());
        // Unlike isLoud above, this also holds for the last bar, so the final note gets its horns
        // too.
        const bool isLoud = i >= firstLoud * 8;
        const Note note{.start = float(i) * beat / 2,
                        .length = float(end - i) * beat / 2 + 0.5f,
                        .pitch = pitch(2, tune[i] - '0'),
                        .shape = Shape::Bell,
                        .volume = isLoud ? 0.3f : 0.2f};
        sound.play(note);
        if (!isLoud) continue;
        Note horn = note;
        horn.shape = Shape::Square;
        horn.volume = 0.28f;
        horn.softness = 0.75f;
        sound.play(horn);
        // The second horn doubles the first an octave lower.
        horn.pitch /= 2;
        sound.play(horn);
    }
    sound.echo(beat * 0.75f, 0.2f);
    return sound;
}

std::string line(std::string_view speaker, std::string_view cue) {
    const uint32_t voice = number(speaker);
    // The speaker alone seeds the voice and its pitch; the cue is mixed in only here, so that
    // lines of one speaker differ in their syllables.
    std::mt19937 random(voice ^ number(cue));
    Synthesizer sound(voice);
    // The underscore in "_male" keeps "_female" from matching. Other voices lie between 150 and
    // 239 hertz.
    const float pitch = has(speaker, {"_male", "master"}) ? 115 : 150 + float(voice % 90);
    float time = 0.02f;
    for (unsigned syllables = 4 + random() % 6; syllables > 0; --syllables) {
        const float length = 0.09f + float(random() % 60) / 1000;
        sound.speak(time, length, pitch * (0.95f + float(random() % 20) / 100), int(random() % 5));
        // One syllable in five or so is followed by a longer pause, as between words.
        time += length + (random() % 5 == 0 ? 0.12f : 0.01f);
    }
    return sound.file();
}

std::string cry(std::string_view cue) {
    Synthesizer sound(number(cue));
    const float pitch = has(cue, {"giant"}) ? 70 : has(cue, {"beast"}) ? 120 : has(cue, {"maiden"}) ? 330 : 260;
    // Multiplies the pitch from syllable to syllable: a "dead" cue at 260 hertz sinks over about
    // 224 and 192 to 165, while joy, skill and anger rise.
    const float bend = has(cue, {"joy", "skil", "anger"}) ? 1.12f : 0.86f;
    const int syllables = has(cue, {"damage"}) ? 1 : has(cue, {"dead"}) ? 4 : 2;
    // Syllables start 0.13 seconds apart but last 0.17, so they run into each other.
    for (int i = 0; i < syllables; ++i)
        sound.speak(0.02f + 0.13f * float(i), 0.17f, pitch * std::pow(bend, float(i)), int(number(cue) % 5));
    return sound.file();
}

}  // namespace Packing
