/*
 * Examines the sounds as they are packed for clients: their loudness, their lengths, the ends of
 * loops, and whether effects can be told apart. recordings() opens the cue sheets once, and the
 * tests share its list without changing it. Effects are compared through impression(), which turns
 * each one into a row of numbers of the same size. Two tests stand apart: one gives faulty recipes
 * and cues straight to the packer's code, the other adds up the sizes of files.
 */
#include <gmock/gmock.h>

#include <future>
#include <numeric>

#include "engine/base/files.h"
#include "engine/sound/CueSheet.h"
#include "engine/sound/Wave.h"
#include "engine/sound/fourier.h"
#include "framework/ab/Define.h"
#include "game/scenes/Benchmark/Model.h"
#include "packer/Loudness.h"
#include "packer/Packer.h"
#include "packer/sounds.h"
#include "tests/support/packed.h"

using Packing::Listening;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

// One cue together with the sheet it came from. The start of the sheet's name tells what it is:
// "se_" for effects, "bgm_" for music, and the rest is treated as voice.
struct Recording {
    std::string sheet;
    engine::Cue cue;
    engine::CueSheet::Sound sound;

    const engine::Wave& wave() const { return *sound.get(); }
    std::string name() const { return sheet + "." + cue.name; }
    bool isEffect() const { return sheet.starts_with("se_"); }
    std::vector<float> samples() const {
        std::vector<float> samples(wave().samples.size());
        // Brings 16 bits to the range from -1 to just below 1: -32768 becomes -1 and 16384 becomes
        // 0.5.
        std::ranges::transform(wave().samples, samples.begin(), [](int16_t sample) { return float(sample) / 32768; });
        return samples;
    }
};

std::filesystem::path packed() {
    // Static, so that the bundles are asked for once, however many tests need the folder.
    static const auto folder = packedBundles() / ZORNFW::Ab::Define::platform / Packing::bundleVersion / "ja";
    return folder;
}

// All that is heard, as clients get it.
const std::vector<Recording>& recordings() {
    // Filled at the first call and kept until the program ends, so references to its recordings
    // stay valid in the tests.
    static const auto all = [] {
        std::vector<Recording> all;
        for (const auto& path : engine::filesIn(packed() / "assets")) {
            if (path.extension() != ".acb") continue;
            std::filesystem::path waves = path;
            // Waves may lie in an .awb of the same name beside the sheet, but not every sheet
            // needs one.
            waves.replace_extension(".awb");
            const auto sheet = engine::CueSheet::open(path, exists(waves) ? waves.string() : "");
            for (const engine::Cue& cue : sheet->cues()) all.push_back({path.stem(), cue, sheet->sound(cue)});
        }
        return all;
    }();
    return all;
}

// How strong each pitch is in each moment of the first seconds, so that two of them can be compared.
std::vector<float> impression(const Recording& recording) {
    // Looks 24 times, 0.05 seconds apart, so the last look begins at 1.15 seconds. Each look has
    // 20 bands, as 200 times 1.19 passes 6000 at the twentieth step. That makes 480 numbers for
    // any recording, and the inner product of two impressions relies on this.
    constexpr int size = engine::fourierSize, moments = 24;
    constexpr float apart = 0.05f, lowest = 200, highest = 6000, step = 1.19f;
    const auto samples = recording.samples();
    const int rate = recording.wave().rate;
    std::vector<float> impression;
    for (int moment = 0; moment < moments; ++moment) {
        std::array<float, size> part{};
        // Past the end of a short sound, begin stops at its length and nothing is copied. The part
        // then stays silent, but its bands are still added, which keeps all impressions equally
        // long.
        const size_t begin = std::min(size_t(float(moment * rate) * apart), samples.size());
        std::copy_n(samples.begin() + ptrdiff_t(begin), std::min<size_t>(size, samples.size() - begin), part.begin());
        const auto powers = engine::powersOf(part);
        for (float hertz = lowest; hertz < highest; hertz *= step) {
            // Finds the place of a pitch among the powers. The sum below reaches one past the
            // place of the upper pitch, so even a narrow band whose two ends fall on the same
            // place has something to add.
            const auto place = [&](float pitch) { return powers.begin() + int(pitch * size / float(rate)); };
            // The fourth root keeps loud pitches from drowning the rest: 16 times the power counts
            // only twice as much.
            impression.push_back(std::pow(std::accumulate(place(hertz), place(hertz * step) + 1, 0.0f), 0.25f));
        }
    }
    // The sum starts slightly above zero, so that a silent recording does not lead to a division
    // by zero.
    const float length = std::sqrt(std::inner_product(impression.begin(), impression.end(), impression.begin(), 1e-9f));
    for (float& strength : impression) strength /= length;
    return impression;
}

// Music lets voices and effects through, and nothing vanishes on a phone or shouts over headphones.
TEST(SoundsTest, AreAsLoudAsTheyMustBeBesideEachOther) {
    struct Range {
        float lowest, highest;
        bool has(float loudness) const { return loudness >= lowest && loudness <= highest; }
    };
    struct Levels {
        Range onPhone, fully;
    };
    // Each pair holds the range on a phone and then the range on the whole, both ends included. An
    // effect at -20 and -13 fails, since its second range ends at -14.
    constexpr Levels music{{-22, -20}, {-23, -17}}, voice{{-21, -17}, {-19, -14}}, effect{{-22.5f, -17}, {-22.5f, -14}},
        quiet{{-31, -23}, {-31, -20}};  // hums, and what is heard many times in a second
    const std::set<std::string_view> hurried{"SKL_TOUCH", "DUEL_RESULT_CNT_UP", "DUEL_RESULT_CNT_DOWN"};
    for (const Recording& recording : recordings()) {
        // Cues that have ends are not measured here.
        if (!recording.cue.ends.empty()) continue;
        const bool isMusic = recording.sheet.starts_with("bgm_");
        const Levels& levels = isMusic                                                       ? music
                               : !recording.isEffect()                                       ? voice
                               : recording.cue.loops || hurried.contains(recording.cue.name) ? quiet
                                                                                             : effect;
        const auto samples = recording.samples();
        // Music is judged by its loudness as a whole, and short sounds by their loudest part.
        const auto loudness = isMusic ? Packing::loudness : Packing::peakLoudness;
        const float onPhone = loudness(samples, recording.wave().rate, Listening::OnPhone),
                    fully = loudness(samples, recording.wave().rate, Listening::Fully);
        EXPECT_TRUE(levels.onPhone.has(onPhone) && levels.fully.has(fully))
            << recording.name() << " has " << onPhone << " LUFS on a phone and " << fully << " on the whole";
    }
}

TEST(SoundsTest, EachEffectTellsSomethingElse) {
    std::vector<std::pair<std::string, std::vector<float>>> effects;
    for (const Recording& recording : recordings())
        if (recording.isEffect()) effects.emplace_back(recording.name(), impression(recording));
    std::vector<std::string> alike;
    for (size_t i = 0; i < effects.size(); ++i)
        for (size_t j = 0; j < i; ++j) {
            const auto &one = effects[i].second, &other = effects[j].second;
            // Both have length one, so the product is 1 for equal impressions and falls as they
            // differ.
            if (std::inner_product(one.begin(), one.end(), other.begin(), 0.0f) > 0.96f)
                alike.push_back(effects[i].first + " = " + effects[j].first);
        }
    EXPECT_THAT(alike, IsEmpty());
}

// Until the new devil has risen; a skip ends them.
TEST(SoundsTest, SwellAsLongAsTheirStages) {
    // Seconds that each cue has to last at least; longer ones pass.
    const std::map<std::string_view, float> stages{{"FSN_EXEC_ANM01", 9},       {"GCH_SUMMON_ANM01", 3.4f},
                                                   {"BUP_EAT_NRM_ANM01", 2.4f}, {"BUP_EAT_GOOD_ANM01", 2.4f},
                                                   {"BUP_LEARN_ANM01", 2.4f},   {"BUP_AWAKEN_ANM01", 3},
                                                   {"BUP_EVOLVE_ANM01", 3}};
    size_t found = 0;
    for (const Recording& recording : recordings()) {
        const auto stage = stages.find(recording.cue.name);
        if (stage == stages.end()) continue;
        ++found;
        EXPECT_GE(float(recording.wave().length()) / float(recording.wave().rate), stage->second) << stage->first;
    }
    // A cue that was renamed or left out would otherwise go unnoticed, as the loop passes over
    // names it does not know.
    EXPECT_EQ(found, stages.size());
}

// A spell on four enemies has some fifteen effects within a second, and there are six channels.
TEST(SoundsTest, LeaveRoomForEachOtherInABattle) {
    size_t found = 0;
    for (const Recording& recording : recordings()) {
        const std::string_view name = recording.cue.name;
        // The one hit that is exempt: it does not begin with SKL_ either, so the next line skips
        // it.
        const bool isHit = name.starts_with("CMN_HIT_") && name != "CMN_HIT_KYOUTOU";
        if (!isHit && !name.starts_with("SKL_")) continue;
        ++found;
        // The longest time in seconds: hits are the shortest, and skills for a whole group may
        // last longer than the others.
        const float room = isHit ? 0.21f : name.ends_with("_GROUP") ? 1.06f : 0.71f;
        EXPECT_LE(float(recording.wave().length()) / float(recording.wave().rate), room) << name;
    }
    // Makes sure that the prefixes still match something; with no match the loop would check
    // nothing and pass.
    EXPECT_GT(found, 15u);
}

TEST(SoundsTest, HumsGoRoundWithoutAClick) {
    std::vector<std::string> hums;
    for (const Recording& recording : recordings()) {
        if (!recording.cue.loops) continue;
        hums.push_back(recording.cue.name);
        const auto samples = recording.samples();
        // In a loop the first sample follows the last, and a jump between them is heard as a
        // click. The gap may be 0.03 of full scale, about 983 of 32768 steps.
        EXPECT_NEAR(samples.front(), samples.back(), 0.03f) << hums.back();
    }
    EXPECT_THAT(hums, IsSupersetOf({"GD_PRE_NEXT_FLOOR_LOOP", "GD_MAG_STAY_LOOP"}));
}

TEST(SoundsTest, AreNotMadeOfWhatMeansNothing) {
    // Braces are needed below: with parentheses the statement would declare a variable called
    // recipe instead of making an effect from it.
    for (const char* recipe : {"gong a4", "bell ab4", "bell a4 every", "loop, bell a4"})
        EXPECT_THROW(Packing::Effect{recipe}, std::runtime_error) << recipe;
    for (const char* cue : {"dv05_bird_01_joy", "dv01_imp_05_sleep"})
        EXPECT_THROW(Packing::cry(cue), std::runtime_error) << cue;
}

// What players wait for before they see the title.
TEST(SoundsTest, TheFirstDownloadStaysSmall) {
    Packing::Packer content("", Packing::bundleVersion);
    Packing::addContent(content, "content", "Ja");
    const auto models = Ashgrove::Scenes::Benchmark::Model::files();
    uintmax_t size = 0;
    // The packer knows the names and tags, while the sizes come from the packed files on disk. A
    // file that has the tag and also belongs to the benchmark's models is counted once.
    for (const auto& file : content.files())
        if (file.tags.find("init_download") != file.tags.npos || std::ranges::count(models, file.name) > 0)
            size += file_size(packed() / "assets" / file.name);
    // The lower bound notices when the tag or the models no longer match, as a sum of almost
    // nothing would pass the upper one.
    EXPECT_GT(size, 4'000'000u);
    EXPECT_LE(size, 4'700'000u);
}

}  // namespace
