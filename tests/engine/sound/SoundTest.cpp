#include <gmock/gmock.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <numbers>
#include <numeric>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Wave.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

using namespace engine;
using testing::AllOf;
using testing::FloatNear;
using testing::Gt;
using testing::Lt;

namespace {

// A sound file with a sine of this many samples.
std::string tone(int hertz, int samples) {
    std::string file("RIFF\0\0\0\0WAVEfmt \20\0\0\0\1\0\1\0\x44\xac\0\0\x88\x58\1\0\2\0\20\0data\0\0\0\0", 44);
    const auto size = [&](size_t place, uint32_t value) { std::memcpy(&file[place], &value, 4); };
    size(4, uint32_t(36 + samples * 2));
    size(40, uint32_t(samples * 2));
    for (int i = 0; i < samples; ++i) {
        const auto value = int16_t(16384 * std::sin(2 * std::numbers::pi * hertz * i / 44100));
        file.append(reinterpret_cast<const char*>(&value), 2);
    }
    return file;
}

struct SoundTest : testing::Test {
    SoundTest() {
        const std::string file = testing::TempDir() + "sheet" + std::to_string(getpid()) + ".acb";
        writeFile(file, Archive::pack({{"cues.xml", R"(<cues>
            <cue id="7" name="LOW" wave="low.wav"/>
            <cue id="8" name="LOST" wave="lost.wav"/>
            <cue id="9" name="HUM" wave="low.wav" loops="true"/>
            </cues>)"},
                                       {"low.wav", tone(440, 22050)}}));
        EXPECT_TRUE(mixer.add("sheet", file));
        EXPECT_FALSE(mixer.add("none", file + "x"));
        std::filesystem::remove(file);
        source->cueSheet = "sheet";
        sideWork = Pace::AtOnce;
    }
    ~SoundTest() override { sideWork = Pace::Own; }
    // How loud the next seconds are.
    float listen(float seconds) {
        mixer.step(seconds);
        const auto& heard = mixer.heard();
        return std::sqrt(std::inner_product(heard.begin(), heard.end(), heard.begin(), 0.0f) / float(heard.size()));
    }
    SoundMixer mixer{SoundMixer::Output::Memory};
    World world;
    Ref<SoundSource> source = Node::create("source")->add<SoundSource>();
};

TEST_F(SoundTest, PlaysWhatIsAskedAsLoudAsItsVolumesSay) {
    source->player().setCategory("SE");
    EXPECT_EQ(source->status(), SoundSource::Status::Stop);
    source->play(7);
    EXPECT_EQ(source->status(), SoundSource::Status::Playing);
    const float full = listen(0.2f);
    EXPECT_GT(full, 0.1f);
    EXPECT_THAT(source->player().level(), FloatNear(0.354f, 0.03f));
    mixer.setVolume("SE", 0.5f);
    listen(0.05f);  // volumes change softly
    EXPECT_THAT(listen(0.1f), FloatNear(full / 2, full / 10));
    listen(0.3f);
    EXPECT_EQ(source->status(), SoundSource::Status::PlayEnd);
    EXPECT_EQ(source->player().level(), 0);
}

TEST_F(SoundTest, TheSpectrumPeaksWhereTheToneIs) {
    source->play("LOW");
    listen(0.1f);
    const auto bands = source->player().spectrum(100);
    const auto loudest = std::ranges::max_element(bands) - bands.begin();
    const float hertz = 40 * std::pow(400.0f, float(loudest) / 100);
    EXPECT_THAT(hertz, AllOf(Gt(400), Lt(480)));
}

TEST_F(SoundTest, ManyAtOnceAreTurnedDownTogether) {
    for (int i = 0; i < 6; ++i) {
        const auto one = Node::create("source")->add<SoundSource>();
        one->cueSheet = "sheet";
        one->play("HUM");
    }
    listen(0.1f);
    EXPECT_LE(std::ranges::max(mixer.heard()), 1);
}

TEST_F(SoundTest, WhatBeginsTwiceAtOnceIsHeardOnce) {
    const auto other = Node::create("source")->add<SoundSource>();
    other->cueSheet = "sheet";
    source->play("LOW");
    const float once = listen(0.02f);
    other->play("LOW");
    EXPECT_THAT(listen(0.1f), FloatNear(once, once / 10));
    other->play("LOW");
    EXPECT_GT(listen(0.1f), once * 1.4f);
}

// A tone that breaks off is heard as a click, and so is one that gives way to the next.
TEST_F(SoundTest, EndsWithoutAClick) {
    const auto sharpest = [&](float before) {
        float leap = 0;
        for (size_t i = 0; i < mixer.heard().size(); i += 2)
            leap = std::max(leap, std::abs(std::exchange(before, mixer.heard()[i]) - before));
        return leap;
    };
    source->play("LOW");
    listen(0.1f);
    const float own = sharpest(mixer.heard().front());
    for (int i = 0; i < 8; ++i) {
        listen(0.02f + 0.0003f * float(i));
        const float last = mixer.heard()[mixer.heard().size() - 2];
        i % 2 ? source->stop() : source->play("LOW");
        listen(0.02f);
        EXPECT_LT(sharpest(last), own * 2) << i;
        source->play("LOW");
    }
}

TEST_F(SoundTest, ALongSoundBeginsWhenItHasBeenRead) {
    sideWork = Pace::Stalled;
    source->play("LOW");
    world.step(0.01f);
    EXPECT_EQ(source->status(), SoundSource::Status::Prep);
    sideWork = Pace::AtOnce;
    world.step(0.01f);
    EXPECT_EQ(source->status(), SoundSource::Status::Playing);
    sideWork = Pace::Stalled;
    source->play("LOW");
    source->stop();
    sideWork = Pace::AtOnce;
    world.step(0.01f);
    EXPECT_EQ(source->status(), SoundSource::Status::Stop);
}

TEST_F(SoundTest, ACueCanSayThatItLoops) {
    source->play("HUM");
    listen(2);
    EXPECT_GT(listen(0.1f), 0.1f);
    source->play("LOW");
    listen(0.6f);
    EXPECT_EQ(source->status(), SoundSource::Status::PlayEnd);
}

TEST_F(SoundTest, WhatIsMissingPlaysSilenceToItsEnd) {
    for (const char* cue : {"LOST", "unknown"}) {
        source->play(cue);
        EXPECT_EQ(listen(0.9f), 0);
        EXPECT_EQ(source->status(), SoundSource::Status::Playing);
        listen(0.2f);
        EXPECT_EQ(source->status(), SoundSource::Status::PlayEnd);
    }
}

}  // namespace
