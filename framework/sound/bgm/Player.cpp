/*
 * Plays looped music through two sources that swap roles, so one piece can fade out while the next
 * fades in. Play and CrossFade first ask isUnderWay, which passes over a request that is already
 * met and starts a fetch for a piece that isn't in the cache. Once fetched, that piece comes in
 * through CrossFade. The state lives in the Music of the current World, and methods that start or
 * stop a piece end the running fade first. The cueSheet of a source also tells who needs a sheet:
 * stop removes it when neither source names it.
 */
#include "framework/sound/bgm/Player.h"

#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundSource.h"
#include "engine/world/World.h"
#include "framework/common/gates.h"
#include "framework/sound/sheets.h"

namespace ZORNFW::Sound::BGM {
namespace {

using engine::nextFrame;
using engine::Ref;
using engine::Routine;
using engine::SoundSource;

constexpr const char* category = "BGM";

// The current piece or the one that fades in, and the one that fades out. A piece that isn't on this device yet makes
// its way there while they play.
struct Music {
    Ref<SoundSource> current, leaving;
    engine::RunningRoutine fade;
    bool stopsAfterFade = false;
    // The name being fetched, empty when nothing is on its way. isUnderWay compares new requests
    // with it.
    std::string coming;
    engine::RunningRoutine fetching;
    int bands = 0;
};

Music& music() { return engine::World::current().part<Music>(); }

bool plays(const Ref<SoundSource>& source) { return source && source->isPlaying(); }

// The source gives up its sheet's name before the comparison, so only the other source can still
// hold on to the sheet. An empty name equals the one just cleared here and is therefore never
// passed to removeSheet.
void stop(const Ref<SoundSource>& source) {
    if (!source) return;
    source->stop();
    source->player().setVolume(1);
    const std::string sheet = std::exchange(source->cueSheet, {});
    // Both name the same one while a piece fades into itself.
    if (sheet != music().current->cueSheet && sheet != music().leaving->cueSheet) removeSheet(sheet);
}

// A piece that can't be made playable leaves an empty name, which the callers take as nothing to
// play.
void choose(const std::string& name) {
    Verbose::Log("music ", name);
    music().current->cueSheet = addSheet(name, true) ? name : std::string();
}

float mix(float from, float to, float elapsed, float duration) {
    return from + (to - from) * std::clamp(elapsed / duration, 0.0f, 1.0f);
}

Routine fade(float from, float to, float duration, bool isStop) {
    Music& music = BGM::music();
    // The leaving piece fades from the volume it has now, since an earlier fade may have been cut
    // short: one that had reached 0.3 goes on down from 0.3.
    const float leaving = music.leaving->player().volume();
    music.current->player().setVolume(from);
    if (!music.current->cueSheet.empty() && !plays(music.current)) music.current->play(0);
    for (float elapsed = 0; elapsed < duration; elapsed += engine::frameTime().delta) {
        music.current->player().setVolume(mix(from, to, elapsed, duration));
        music.leaving->player().setVolume(mix(leaving, 0, elapsed, duration));
        co_await nextFrame;
    }
    // The loop ends before it sets the last volume. With a duration of 1 and frames of 0.4 it sets
    // 0, 0.4 and 0.8 of the way, and the end value comes from here. A duration of 0 skips the loop
    // and lands here directly.
    music.current->player().setVolume(to);
    stop(music.leaving);
    if (isStop) stop(music.current);
}

void startFade(float from, float to, float duration, bool isStop) {
    music().stopsAfterFade = isStop;
    music().fade = music().current->run(fade(from, to, duration, isStop));
}

Routine fetch(std::string name) {
    const bool isHere = co_await fetchSheet(name, true);
    // Cleared after a failure too, so that the same name can be asked for again.
    music().coming.clear();
    if (isHere) Player::CrossFade(name, Player::DefaultDuration, true);
}

// What fades out to its end is wanted again.
void bringBack() {
    // Only a fade that would stop the piece is undone. A cross-fade that is bringing it in runs
    // on.
    Music& music = BGM::music();
    if (!music.fade.isRunning() || !music.stopsAfterFade) return;
    music.fade.stop();
    music.current->player().setVolume(1);
}

void forgetComing() {
    music().fetching.stop();
    music().coming.clear();
}

// Whether there is nothing to begin now: the piece plays already, or is on its way while the last one plays on.
bool isUnderWay(const std::string& name, bool reset) {
    Music& music = BGM::music();
    // The same name asked for again keeps its running fetch. Any other request gets past this line
    // and drops that fetch, so the latest one wins.
    if (!reset && !name.empty() && name == music.coming) return true;
    forgetComing();
    if (!reset && name == music.current->cueSheet) {
        bringBack();
        return true;
    }
    // When addSheet succeeds, the sheet is playable from here on and the caller begins the piece
    // at once.
    if (name.empty() || addSheet(name, true)) return false;
    music.coming = name;
    music.fetching = music.current->run(fetch(name));
    return music.fetching.isRunning();
}

}  // namespace

void Player::Initialize(const Ref<engine::Node>& parent, int analyzeBands) {
    Verbose::Enabled = true;
    Music& music = BGM::music();
    // Set on each call, while the sources are made only once.
    music.bands = analyzeBands;
    if (Ready()) return;
    const auto node = engine::Node::create("bgm_source", parent);
    for (Ref<SoundSource>* source : {&music.current, &music.leaving}) {
        *source = node->add<SoundSource>();
        (*source)->player().setLoop(true);
        (*source)->player().setCategory(category);
    }
}

bool Player::Ready() { return music().current && music().leaving; }

bool Player::Playing() { return plays(music().current) || plays(music().leaving); }

void Player::Play(const std::string& name, bool reset, int cue) {
    if (isUnderWay(name, reset)) return;
    Stop(false);
    if (name.empty()) return;
    Music& music = BGM::music();
    // When a piece is reset, Stop has just removed its sheet, so it is added anew here.
    choose(name);
    if (!music.current->cueSheet.empty()) music.current->play(cue);
}

void Player::PlayShipped(const std::filesystem::path& folder, const std::string& name, bool reset, int cue) {
    if (!Ready() || (!reset && Playing() && music().current->cueSheet == name)) return;
    // Stop comes before the question for the sheet, because it may remove one of that name. The
    // sheet added next outlives the second Stop, inside Play, since no source names it yet; Play
    // then finds it and needs no fetch.
    Stop(false);
    if (!hasSheet(name)) engine::SoundMixer::current().add(name, folder / (name + ".acb"), folder / (name + ".awb"));
    Play(name, true, cue);
}

void Player::CrossFade(const std::string& name, float duration, bool reset) {
    if (isUnderWay(name, reset)) return;
    Music& music = BGM::music();
    music.fade.stop();
    // If A fades out while B fades in and C is asked for, B becomes the leaving one here, and the
    // source of A is stopped and taken for C. With an empty name nothing new starts and B just
    // fades out.
    std::swap(music.current, music.leaving);
    stop(music.current);  // what still faded out makes room
    if (!name.empty()) choose(name);
    startFade(0, 1, duration, false);
}

void Player::Fade(float from, float to, float duration) {
    music().fade.stop();
    stop(music().leaving);
    startFade(from, to, duration, false);
}

void Player::Stop(bool fade, float duration) {
    Music& music = BGM::music();
    if (!Ready()) return;
    // Otherwise a piece still on its way would start after the stop.
    forgetComing();
    // A fade of the piece alone is left to finish.
    if (fade && music.fade.isRunning() && plays(music.current) && !plays(music.leaving)) return;
    music.fade.stop();
    stop(music.leaving);
    if (fade)
        startFade(music.current->player().volume(), 0, duration, true);
    else
        stop(music.current);
}

// This is the volume of the whole category. Fades change only the volume of each source's player,
// so the two don't disturb each other.
void Player::SetVolume(float volume) { engine::SoundMixer::current().setVolume(category, volume); }

float Player::GetVolume() { return engine::SoundMixer::current().volume(category); }

std::vector<float> Player::GetSpectrum() {
    const Music& music = BGM::music();
    std::vector<float> sum;
    float pieces = 0;
    for (const auto& source : {music.current, music.leaving}) {
        if (!plays(source)) continue;
        const auto levels = source->player().spectrum(music.bands);
        sum.resize(levels.size());
        std::ranges::transform(sum, levels, sum.begin(), std::plus());
        ++pieces;
    }
    constexpr float gain = 60;  // one voice of a piece has about a twentieth of the full level
    // This is the mean of the playing pieces: levels of 0.02 and 0.04 add up to 0.06, times 60 / 2
    // gives 1.8. When nothing plays, the list is empty and nothing is divided by zero.
    for (float& level : sum) level *= gain / pieces;
    return sum;
}

}  // namespace ZORNFW::Sound::BGM
