/*
 * Plays synthesized tones through the music, effect and voice players and judges them by what the
 * mixer puts out. The fixture writes the sound archives twice, as the client's cache and as a
 * server's bundles, loads the file list and only then initializes the players. Tests move time by
 * hand through listen, which steps the world and the mixer together, so lengths and fades can be
 * counted in frames of 0.05 s. One test needs real waiting, because it downloads from a local
 * server.
 */
#include <gmock/gmock.h>

#include <numeric>
#include <thread>

#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/sound/SoundMixer.h"
#include "engine/world/World.h"
#include "framework/ab/CRC32.h"
#include "framework/ab/Manager.h"
#include "framework/sound/voice/LipSync.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "packer/Synthesizer.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

using namespace Ashgrove::Sys::Sound;
using Packing::Synthesizer;

namespace {

std::string tone(float pitch, float length) {
    Synthesizer sound(1);
    sound.play({.length = length, .pitch = pitch, .softness = 0});
    return sound.file();
}

// A client whose cache holds two pieces of music, an effect and a voice.
struct Sounds : testing::Test {
    Sounds() {
        // The list begins with a version line, gains one row for each add, and is written out only
        // after the loop, when the [EOF] mark closes it.
        std::string list = "1\n";
        for (const std::string name : {"bgm_low", "bgm_high", "se_sys_cmn", "vo_master"}) {
            // Music lasts 8 s, so it outlives the fades; effects and voices last 0.5 s, so tests
            // can wait for their end. The two pieces lie three octaves apart (1760 = 8 * 220),
            // which keeps their bands distinct.
            const std::string wave = tone(name == "bgm_high" ? 1760 : 220, name.starts_with("bgm") ? 8 : 0.5f);
            add(list, name + ".acb",
                {{"cues.xml", R"(<cues><cue id="0" name="CUE" wave="a.ogg"/><cue id="1" name="SWELL_ANM" wave="a.ogg"/>
                     <cue id="9900" name="STOP_ANM_SE" ends="_ANM"/></cues>)"},
                 {"a.ogg", wave}});
            add(list, name + ".awb", {{"a.ogg", wave}});
        }
        engine::writeFile(folder.path / "data/AssetBundle/ab_list.txt", list + "[EOF]\n");
        engine::Node::create("bundles")->add<ZORNFW::Ab::Manager>();
        ZORNFW::Ab::Manager::Initialize("", "1", ZORNFW::Ab::Define::Language::ja);
        bool complete = false;
        ZORNFW::Ab::Manager::LoadInitializeData(false, [&] { complete = true; }, {});
        while (!complete) world.step(0.01f);
        BGM::Player::Initialize();
        SE::Player::Initialize();
        Voice::Player::Initialize();
    }
    // The pace is global, and some tests change it; without this it would leak into the next test.
    ~Sounds() override { engine::sideWork = engine::Pace::Own; }
    void add(std::string& list, const std::string& name, const std::map<std::string, std::string>& files) const {
        // The first place is the client's cache, the second is where the server finds the same
        // file when the cached one is missing or damaged.
        for (const char* place : {"data/AssetBundle/assets", "bundles/Android/1/ja/assets"})
            engine::writeFile(folder.path / place / name, engine::Archive::pack(files));
        list += name + "\t1\tRaw\n";
    }
    // How loud it was while this many frames went by.
    float listen(int frames) {
        float sum = 0;
        for (int i = 0; i < frames; ++i) {
            world.step(0.05f);
            mixer.step(0.05f);
            const auto& heard = mixer.heard();
            // Adds the mean square of this frame's samples; the root of the average over the
            // frames is the loudness, and exactly 0 means silence.
            sum += std::inner_product(heard.begin(), heard.end(), heard.begin(), 0.0f) / float(heard.size());
        }
        return std::sqrt(sum / float(frames));
    }
    // The band that is heard best.
    static int loudest() {
        const auto bands = BGM::Player::GetSpectrum();
        return int(std::ranges::max_element(bands) - bands.begin());
    }

    // Stands first because folders is built from its path, and is therefore destroyed last.
    TemporaryFolder folder;
    engine::Folders folders{folder.path};
    engine::SoundMixer mixer;
    engine::World world;
};

TEST_F(Sounds, MusicFadesIntoTheNextPiece) {
    engine::sideWork = engine::Pace::AtOnce;  // or the pieces would begin when the machine has read them
    BGM::Player::Play("bgm_low", false);
    listen(4);
    const int low = loudest();
    BGM::Player::CrossFade("bgm_high", 1, false);
    // Half of the 1 s fade has passed, so both pieces must be loaded. The next 12 frames take it
    // to 1.1 s, when the old sheet has to be gone.
    listen(10);
    EXPECT_TRUE(mixer.sheet("bgm_low") && mixer.sheet("bgm_high"));
    listen(12);
    EXPECT_GT(loudest(), low + 20);
    EXPECT_FALSE(mixer.sheet("bgm_low"));

    BGM::Player::CrossFade("bgm_high", 0.5f, true);  // into itself, from its beginning
    listen(12);
    EXPECT_TRUE(BGM::Player::Playing());
    EXPECT_TRUE(mixer.sheet("bgm_high"));
    BGM::Player::Stop(true, 0.2f);
    // Only 0.1 s of the 0.2 s fade. The stop still pending must not end the piece that Play asks
    // for next.
    listen(2);
    BGM::Player::Play("bgm_high", false);  // wanted again before it has faded out
    listen(6);
    EXPECT_TRUE(BGM::Player::Playing());
    EXPECT_GT(listen(2), 0.01f);
    // A fade that is still running must not keep the Stop after it from ending the music within
    // 0.3 s.
    BGM::Player::Fade(1, 0.5f, 0);
    BGM::Player::Stop(true, 0.2f);
    listen(6);
    EXPECT_FALSE(BGM::Player::Playing());
    EXPECT_EQ(listen(2), 0);
    BGM::Player::Play("bgm_unknown", false);
    EXPECT_EQ(listen(2), 0);
}

TEST_F(Sounds, EffectsPlayWhileAChannelIsFree) {
    // Play returns the channel it took, or -1 when the sound is unknown or all six channels are
    // busy.
    EXPECT_EQ(SE::Player::Play("se_unknown", 0), -1);
    for (int channel = 0; channel < 6; ++channel)
        EXPECT_EQ(SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::SYS_DEC_NRM), channel);
    EXPECT_EQ(SE::Player::Play("se_sys_cmn", "CUE"), -1);
    EXPECT_GT(listen(2), 0.01f);
    SE::Player::SetVolume(0);
    listen(1);  // volumes change softly
    // Only 0.2 s have gone by, so the 0.5 s effects are still running, merely unheard. Their
    // channels stay taken until Stop frees one.
    EXPECT_EQ(listen(1), 0);
    SE::Player::Stop(3);
    EXPECT_EQ(SE::Player::Play("se_sys_cmn", "CUE"), 3);

    // Although all channels are busy, a skip ends the sound of its show, and no other.
    SE::Player::Stop(4);
    EXPECT_EQ(SE::Player::Play("se_sys_cmn", "SWELL_ANM"), 4);
    // The stopping cue takes no channel itself, hence -1, though it does its work: the next two
    // calls show that channel 4 became free and that no other did.
    EXPECT_EQ(SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::STOP_ANM_SE), -1);
    EXPECT_EQ(SE::Player::Play("se_sys_cmn", "CUE"), 4);
    EXPECT_EQ(SE::Player::Play("se_sys_cmn", "CUE"), -1);
}

TEST_F(Sounds, AnEffectThatSkipsItsBeginningEndsEarlier) {
    using enum Ashgrove::Sound::SE_SYS_CMN;
    // Leaves 0.3 s of the 0.5 s. After 7 frames, 0.35 s, it must be silent, where the whole effect
    // would still be heard.
    SE::Player::Skip(SE::Player::Play(SYS_DEC_NRM), 0.2f);
    EXPECT_GT(listen(2), 0.01f);
    listen(5);
    EXPECT_EQ(listen(1), 0);
    // Skipping past the end must not swallow the effect.
    SE::Player::Skip(SE::Player::Play(SYS_DEC_NRM), 2);  // more than there is
    EXPECT_GT(listen(2), 0.01f);
}

TEST_F(Sounds, AHeldEffectEndsWithItsHolderAndTakesNoOtherAlong) {
    using enum Ashgrove::Sound::SE_SYS_CMN;
    std::optional<SE::Held> held(SYS_DEC_NRM);
    listen(2);
    held.reset();
    listen(1);
    EXPECT_EQ(listen(1), 0);

    held.emplace(SYS_DEC_NRM);
    // 0.6 s outlast the effect, so the holder now refers to a sound that is over. The new one gets
    // the same channel number, and letting go of the holder must not silence it.
    listen(12);
    EXPECT_EQ(SE::Player::Play(SYS_DEC_NRM), 0) << "it has ended, and its channel is free";
    held.reset();
    listen(1);
    EXPECT_GT(listen(1), 0.01f);
}

// Screens want their music and voices when they open, wherever these are.
TEST_F(Sounds, ComeWhileTheLastPiecePlaysOn) {
    using Files = ZORNFW::Ab::Manager;
    GameServer::Server server({.folder = folder.path, .bundles = folder.path / "bundles"});
    engine::HttpExchange::trust(server.certificate());
    Files::Initialize(server.root() + "/bundles", "1", ZORNFW::Ab::Define::Language::ja);
    int told = 0;
    Files::On().loadError.add([&](auto&&...) { ++told; });
    const auto until = [&](auto condition) {
        // Gives up after 20000 rounds, at least 4 s of real time. The short sleeps leave room for
        // the server and for side work; the mixer isn't stepped here.
        for (int i = 0; i < 20000 && !condition(); ++i) {
            world.step(0.001f);
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return condition();
    };

    const auto music = Files::GetData("bgm_high.awb");
    // Without its cached file the piece must be downloaded, while "bgm_low" can start at once.
    Files::RemoveCacheFile(*music);
    BGM::Player::Play("bgm_low", false);
    // Drops the five attempts of the first Play. The client then gives up without raising
    // loadError, the old piece plays on, and only the next Play fetches the file.
    server.expect({.url = "bundles/Android/1/ja/assets/bgm_high.awb", .times = 5, .drop = true});
    BGM::Player::Play("bgm_high", false);
    EXPECT_TRUE(until([&] { return server.count("bundles/Android/1/ja/assets/bgm_high.awb") == 5; }));
    EXPECT_TRUE(until([&] { return music->IsNeedDownload(); }));
    world.step(0.001f);
    EXPECT_TRUE(mixer.sheet("bgm_low") && BGM::Player::Playing());
    EXPECT_EQ(told, 0);
    BGM::Player::Play("bgm_high", false);  // of the next screen
    EXPECT_TRUE(mixer.sheet("bgm_low"));
    EXPECT_TRUE(until([&] { return mixer.sheet("bgm_high") && !mixer.sheet("bgm_low"); }));

    // The mixer alone reads its files, so nobody else would notice one that has suffered.
    const auto voice = Files::GetData("vo_master.awb");
    EXPECT_TRUE(Files::Exists(voice));
    voice->isHashCheck = true;
    // The hash must be taken from the good file before it is overwritten; with isHashCheck set,
    // the damaged copy no longer passes and a good one is fetched.
    voice->hash = ZORNFW::Ab::CRC32::GetFileHashUint(Files::CacheFile(*voice)).value();
    engine::writeFile(Files::CacheFile(*voice), "damaged");
    Voice::Player::AddCueSheet("vo_master");
    // Both calls get their player numbers although neither voice can be heard yet. Stopping 1
    // while it waits must keep it from starting when the file arrives.
    EXPECT_EQ(Voice::Player::Play("vo_master", "CUE"), 0);
    EXPECT_EQ(Voice::Player::Play("vo_master", "CUE"), 1);
    Voice::Player::Stop(1);
    EXPECT_FALSE(Voice::Player::IsPlaying(0));
    EXPECT_TRUE(until([] { return Voice::Player::IsPlaying(0); }));
    EXPECT_FALSE(Voice::Player::IsPlaying(1));
}

TEST_F(Sounds, LipsMoveWithTheVoice) {
    const auto lips = engine::Node::create("face")->add<ZORNFW::Sound::Voice::LipSync>();
    Voice::Player::AddCueSheet("vo_master");
    const int player = Voice::Player::Play("vo_master", "CUE");
    EXPECT_EQ(player, 0);
    Voice::Player::Bind(*lips, player, false);
    // 0.2 s into the 0.5 s voice the mouth is wide open; 30 frames later the voice has ended and
    // the mouth has nearly closed.
    listen(4);
    EXPECT_GT(lips->Value(), 0.7f);
    listen(30);
    EXPECT_FALSE(Voice::Player::IsPlaying(player));
    EXPECT_LT(lips->Value(), 0.15f);
    EXPECT_EQ(Voice::Player::PlayHCA("unknown", nullptr), -1);

    Voice::Player::AddCueSheet("bgm_low");
    engine::sideWork = engine::Pace::Stalled;
    // A voice that is still being read already counts as playing, so whoever waits for its end
    // doesn't go on too early.
    EXPECT_TRUE(Voice::Player::IsPlaying(Voice::Player::Play("bgm_low", "CUE"))) << "while a long line is being read";

    lips->Reset();
    lips->Play([] { return 0.1f; });
    // The level stays at 0.1, yet the first step adds 0.36 and the second only 0.18: the mouth
    // eases towards its opening instead of jumping.
    for (const float opening : {0.36f, 0.54f}) {
        world.step(0.05f);
        EXPECT_NEAR(lips->Value(), opening, 0.001f);
    }
}

}  // namespace
