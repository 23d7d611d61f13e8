/*
 * Turns a written score, or a built-in theme when the text is blank, into a sound file. Score
 * reads the text line by line and checks its lengths, so that Musicians can index the bars freely.
 * Musicians keeps one synthesizer and a running time: each tune played starts where the last one
 * ended, and the file is made once, after all of them. Notes are written as steps of a scale,
 * which both the score's player and the opening theme turn into frequencies through the same
 * function.
 */
#include <sstream>

#include "engine/base/numbers.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

using Note = Synthesizer::Note;
using Shape = Synthesizer::Shape;
using Scale = std::span<const int>;

constexpr float musicLevel = -21;  // LUFS on a phone
constexpr double pressed = 0.93;
constexpr int slots = 8;  // of a bar: half a beat each
// Semitones above the root: the third step is 4 in major and 3 in minor.
constexpr int major[]{0, 2, 4, 5, 7, 9, 11}, minor[]{0, 2, 3, 5, 7, 8, 10};

// The pitch of a step of a scale, counted from its root.
float step(float root, Scale scale, int index) {
    // Integer division rounds towards zero, so steps below the root need the correction to round
    // down. With seven steps, -1 gives octave -1 and place 6, the step just under the root; 9
    // gives octave 1 and place 2.
    const int count = int(scale.size()), octave = index >= 0 ? index / count : (index - count + 1) / count;
    // An octave doubles the frequency and a semitone is a twelfth of it: step 2 of minor over 110
    // is 110 * 2^(3/12), about 130.8.
    return root * std::pow(2.0f, float(octave) + float(scale[size_t(index - octave * count)]) / 12);
}

struct Tune {
    std::string chords, notes;  // one for each bar, and one for each place in it
};

struct Score {
    explicit Score(std::string_view text);

    float beat = 0.5f;  // seconds
    float root = 110;
    // Only a view of one of the two arrays above, which live as long as the program.
    Scale scale = major;
    std::string lead, answer;         // instruments, of the first tune and of the second
    std::string bass, chords, drums;  // what each bar has
    Tune first, second;
};

Score::Score(std::string_view text) {
    for (const auto line : engine::split(text, '\n')) {
        std::istringstream words{std::string(line)};
        // Numbers are read with a decimal point whatever locale the process has.
        words.imbue(std::locale::classic());
        std::string word, key, kind;
        words >> word;
        if (word == "tempo") {
            words >> beat;
            // From beats a minute to seconds a beat: 120 becomes 0.5.
            beat = 60 / beat;
        } else if (word == "key") {
            words >> key >> kind;
            root = pitchOf(key);
            // Any word but "minor" means major.
            scale = kind == "minor" ? Scale(minor) : major;
        } else if (word == "lead") {
            words >> lead >> answer;
        } else if (word == "bass") {
            words >> bass;
        } else if (word == "chords") {
            words >> chords;
        } else if (word == "drums") {
            words >> drums;
        } else if (word == "first" || word == "second") {
            Tune& tune = word == "first" ? first : second;
            words >> tune.chords;
            // Bars are joined, so the spaces between them are only for the reader. "first 05
            // 4...2... 3...1..." gives two chords and 16 places.
            for (std::string bar; words >> bar;) tune.notes += bar;
        } else if (!word.empty()) {
            throw std::runtime_error(word + " is no part of a score");
        }
    }
    for (const Tune& tune : {first, second})
        if (tune.notes.size() != tune.chords.size() * slots)
            throw std::runtime_error("a tune has bars without a chord");
    // playDrums reads eight places without asking for the length, so a shorter bar must be stopped
    // here.
    for (const std::string& bar : {bass, chords, drums})
        if (bar.size() != slots) throw std::runtime_error(bar + " is no bar");
}

class Musicians {
public:
    // The score is kept by reference and must outlive the musicians.
    explicit Musicians(const Score& score) : score_(score), sound_(numberOf(score.first.notes)) {}

    void play(const Tune& tune, bool isAnswer, bool isFull) {
        for (int bar = 0; bar < int(tune.chords.size()); ++bar) {
            // A digit is the step of the scale on which the chord is built.
            const int chord = tune.chords[size_t(bar)] - '0';
            const float start = time_ + float(bar * slots) * slot();
            playChord(chord, start, isFull);
            // In the answer the drums hold back for four bars. The last bar of a tune ends in a
            // roll.
            playDrums(start, isAnswer && bar < 4, bar == int(tune.chords.size()) - 1);
        }
        Note note = Synthesizer::instrument(isAnswer ? score_.answer : score_.lead);
        forEach(tune.notes, [&](int index, int place, int held) {
            sing(note, index, place, held, 0.4f);
            // Seven steps up is one octave, since both scales have seven steps.
            if (isFull) sing(note, index + 7, place, held, 0.15f);
        });
        // Moved only now, because chords, drums and melody all count from the start of the tune.
        // Score has made sure that the notes fill the bars exactly.
        time_ += float(tune.notes.size()) * slot();
    }

    std::string file() {
        sound_.echo(score_.beat * 0.75f, 0.2f);
        // time_ is the length of the whole piece only after the last tune has been played.
        sound_.close(time_);
        sound_.level(musicLevel);
        return sound_.file(pressed);
    }

private:
    float slot() const { return score_.beat / 2; }
    float pitch(int octave, int index) const {
        return step(score_.root * std::exp2(float(octave)), score_.scale, index);
    }

    // Every digit is a note, which lasts until the next one.
    template <class Use>
    static void forEach(const std::string& notes, Use use) {
        // "4...2..." calls use with (4, 0, 4) and (2, 4, 4). After the last note nothing is found,
        // and the minimum lets it last to the end. Points before the first note are silence.
        for (size_t i = 0; i < notes.size(); ++i)
            if (notes[i] != '.')
                use(notes[i] - '0', int(i), int(std::min(notes.find_first_not_of('.', i + 1), notes.size()) - i));
    }

    void sing(Note note, int index, int place, int held, float volume) {
        note.start = time_ + float(place) * slot();
        // A little longer than written, so that a note runs into the next.
        note.length = float(held) * slot() + 0.2f;
        note.pitch = pitch(2, index);
        // Scales the instrument's own volume. The note came by value, so the caller's stays as it
        // was for the next one.
        note.volume *= volume;
        sound_.play(note);
    }

    void playChord(int chord, float start, bool isFull) {
        Note note = Synthesizer::instrument("strings");
        note.start = start;
        // A bar has 8 slots, so each chord still sounds as the next begins.
        note.length = 8.6f * slot();
        note.volume *= isFull ? 0.26f : 0.2f;
        // Every second step makes a triad: chord 5 takes steps 5, 7 and 9, the last two from the
        // next octave.
        for (const int third : {0, 2, 4}) {
            note.pitch = pitch(1, chord + third);
            sound_.play(note);
        }
        const auto accompany = [&](const std::string& notes, Note kind, int octave, float volume) {
            kind.volume = volume;
            forEach(notes, [&](int index, int place, int held) {
                kind.start = start + float(place) * slot();
                // Held for half a bar at most, however far away the next digit is.
                kind.length = float(std::min(held, 4)) * slot() + 0.1f;
                // Digits count from the chord, so one pattern follows the harmony: a 4 over chord
                // 3 plays step 7, the root an octave up.
                kind.pitch = pitch(octave, chord + index);
                sound_.play(kind);
            });
        };
        // A small speaker lets the bass be heard only by its overtones.
        accompany(score_.bass, Synthesizer::instrument("horn"), 0, 0.3f);
        accompany(score_.chords, Synthesizer::instrument("pluck"), 1, 0.14f);
    }

    void playDrums(float start, bool rests, bool rolls) {
        for (int i = 0; i < slots; ++i) {
            const float time = start + float(i) * slot();
            // A roll puts 's' on the second half of the bar, but only where the pattern has one:
            // "k...s..." is played as "k...ssss".
            const char drum =
                rolls && i >= slots / 2 && score_.drums.find('s') != score_.drums.npos ? 's' : score_.drums[size_t(i)];
            // While the drums rest only 'h' is struck, so 'b' is silent as a whole.
            if (drum == '.' || (rests && drum != 'h')) continue;
            // 'b' stands for 'k' and 'h' together and is met again below.
            if (drum == 'k' || drum == 'b') strike("drum", time, 190, 0.2f, 0.35f);
            if (drum == 't') strike("drum", time, 260, 0.25f, 0.3f);
            if (drum == 's') strike("crack", time, 1900, 0.14f, 0.9f);
            if (drum == 'h' || drum == 'b') strike("crack", time, 4600, 0.05f, 0.4f);
            if (drum == 'c') strike("wood", time, 1100, 0.05f, 0.12f);
        }
    }
    void strike(const char* instrument, float time, float pitch, float length, float volume) {
        Note note = Synthesizer::instrument(instrument);
        note.start = time;
        note.length = length;
        note.pitch = pitch;
        note.volume = volume;
        sound_.play(note);
    }

    const Score& score_;
    Synthesizer sound_;
    float time_ = 0;
};

}  // namespace

// The first tune, the second, and the first again with all that the band has. Fast pieces, which would be over soon,
// begin with the first tune twice.
std::string music(std::string_view text) {
    if (engine::trim(text).empty()) return openingTheme().file(pressed);
    const Score score(text);
    Musicians musicians(score);
    constexpr float fast = 0.5f;
    // Under half a second a beat is quicker than 120 a minute; 120 itself is not fast.
    if (score.beat < fast) musicians.play(score.first, false, false);
    musicians.play(score.first, false, false);
    musicians.play(score.second, true, false);
    musicians.play(score.first, false, true);
    return musicians.file();
}

// Two bars of night, two with the first notes of the tune, six at full strength, and a last chord over the title.
Synthesizer openingTheme() {
    // firstLoud and last are bars. A bar is four beats or 2 seconds, so the loud part starts at 8
    // seconds and the last chord at 20.
    constexpr float beat = 0.5f, root = 110;
    constexpr int chords[]{0, 5, 0, 6, 0, 5, 2, 6, 3, 4, 0, 0, 0}, firstLoud = 4, last = 10;
    // Steps of the scale, one for each half of a beat; points hold the note.
    constexpr std::string_view tune =
        "................"
        "4...2...3...1..."
        "4..23.4.5..42.0.4..24.6.6..43.1.3.5.7.5.4.6.8.68"
        "7.......................";
    Synthesizer sound(1);
    const auto pitch = [&](int octave, int index) { return step(root * std::exp2(float(octave)), minor, index); };
    const auto drum = [&](float start, float from, float volume, float noise) {
        sound.play({.start = start, .length = 0.3f, .pitch = from, .slide = 0.3f, .volume = volume});
        sound.play({.start = start, .length = 0.18f, .shape = Shape::Noise, .volume = noise, .softness = 0.4f});
    };

    for (int bar = 0; bar <= last; ++bar) {
        const int chord = chords[bar];
        // The extra 0.6 of a beat joins one chord to the next.
        const float start = float(bar) * 4 * beat, length = bar == last ? 12 * beat : 4.6f * beat;
        const bool isLoud = bar >= firstLoud && bar < last;
        // Step 7 doubles the root an octave up. Each voice sounds twice, slightly flat and
        // slightly sharp, and the two beating against each other make it fuller.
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
            // The bass enters in bar 2. Loud bars have it on every half beat, with places 3 and 7
            // an octave higher; the others only on places 0 and 4.
            if (bar >= 2 && (isLoud || i % 4 == 0))
                sound.play({.start = time,
                            .length = isLoud ? 0.4f : 1.6f,
                            .pitch = pitch(-1, chord) * (isLoud && i % 4 == 3 ? 2 : 1),
                            .shape = Shape::Saw,
                            .volume = 0.3f,
                            .softness = 0.8f});
            if (!isLoud) continue;
            // The low drum falls on places 0, 4 and 5, the higher one on 2 and 6.
            if (i % 4 == 0 || i == 5) drum(time, 130, 0.45f, 0.08f);
            if (i % 4 == 2) drum(time, 220, 0.15f, 0.25f);
            sound.play({.start = time, .length = 0.05f, .shape = Shape::Noise, .volume = 0.08f, .softness = 0});
        }
    }
    // Drums roll towards the loud part, and towards the last chord.
    for (const int bar : {firstLoud - 1, last - 1})
        for (int i = 0; i < 16; ++i) {
            // Sixteen strokes, a quarter of a beat apart, fill the bar and grow from a sixteenth
            // of the strength to all of it.
            const float strength = float(i + 1) / 16;
            drum((float(bar) * 4 + float(i) / 4) * beat, 170, 0.35f * strength, 0.3f * strength);
        }
    for (const int bar : {2, firstLoud, last}) {
        const float start = float(bar) * 4 * beat;
        sound.play({.start = start, .length = 2.5f, .pitch = 75, .slide = 0.5f, .volume = 0.35f});
        sound.play(
            {.start = start, .length = 2, .shape = Shape::Noise, .volume = bar == 2 ? 0.05f : 0.15f, .softness = 0.1f});
    }
    // Eight places a bar: the rows of 16, 16 and 48 fill bars 0 to 9, and the 24 of the last row
    // are the 12 beats of the final chord.
    for (size_t i = 0; i < tune.size(); ++i) {
        if (tune[i] == '.') continue;
        const size_t end = std::min(tune.find_first_not_of('.', i + 1), tune.size());
        const bool isLoud = i >= firstLoud * 8;
        const Note note{.start = float(i) * beat / 2,
                        .length = float(end - i) * beat / 2 + 0.5f,
                        .pitch = pitch(2, tune[i] - '0'),
                        .shape = Shape::Bell,
                        .volume = isLoud ? 0.3f : 0.2f};
        sound.play(note);
        if (!isLoud) continue;
        // From the loud part to the end, a square wave doubles the bell, at its pitch and an
        // octave below.
        Note horn = note;
        horn.shape = Shape::Square;
        horn.volume = 0.28f;
        horn.softness = 0.75f;
        sound.play(horn);
        horn.pitch /= 2;
        sound.play(horn);
    }
    sound.echo(beat * 0.75f, 0.2f);
    sound.level(musicLevel);
    return sound;
}

}  // namespace Packing
