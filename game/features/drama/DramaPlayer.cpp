/*
 * Runs one story from its files to its report. Create settles which files are needed, load or
 * RequestResources fetches them, and Play then opens the voice archive and waits for tell, which
 * steps the commands once a frame. Terminate closes the screen and reports the answers, and
 * whether tell got to its end. Menu and touches do not call the commands but set flags on the
 * player.
 */
#include "game/features/drama/DramaPlayer.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Canvas.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/features/drama/Commands.h"

namespace Ashgrove::Game::Drama {
namespace {

// While any story is told, the music is half as loud and the sounds of stories can be played.
struct StorySounds {
    using Effects = Sys::Sound::SE::Player;
    // The world holds a weak pointer, so the sounds last as long as some player keeps its share,
    // and a second story at the same time does not change the volume again.
    static std::shared_ptr<StorySounds> share() {
        auto& shared = engine::World::current().part<std::weak_ptr<StorySounds>>();
        const auto sounds = shared.expired() ? std::make_shared<StorySounds>() : shared.lock();
        shared = sounds;
        Effects::AddCueSheet(Effects::CUE_SHEET_DRAMA, false);
        return sounds;
    }
    StorySounds() { Sys::Sound::BGM::Player::SetVolume(Common::Static::VolumeBGM.get() / 20); }
    ~StorySounds() {
        // When the music player is not ready, both the volume and the cue sheet are left alone.
        if (!Sys::Sound::BGM::Player::Ready()) return;
        Sys::Sound::BGM::Player::SetVolume(Common::Static::VolumeBGM.get() / 10);
        Effects::RemoveCueSheet(Effects::CUE_SHEET_DRAMA);
    }
};

constexpr size_t filesAtOnce = 5;

}  // namespace

Ref<DramaPlayer> DramaPlayer::Create(const std::string& path, const Http::Drama::DramaResponse& script,
                                     ZORNFW::uGUI::Layer layer, int features) {
    const auto player =
        ZORNFW::uGUI::Manager::Create<DramaPlayer>("Prefabs/Drama/drama_ui", {.group = "drama_player", .layer = layer});
    player->path_ = path;
    player->features_ = features;
    player->story_ = DramaContext(script);
    // In the editor the list stays empty, so load has nothing to fetch and hasItsFiles is true at
    // once.
    if (!(features & Feature_Editor)) {
        auto& names = player->fileNames_ = player->story_.files();
        names.push_back(player->voiceFile());
        names.push_back(std::string(Sys::Sound::SE::Player::CUE_SHEET_DRAMA) + ".acb");
        // Names unknown to the bundle manager go here, which is why hasItsFiles can use the result
        // of GetData without a check.
        std::erase_if(names, [](const std::string& name) { return !ZORNFW::Ab::Manager::GetData(name); });
    }
    // During automatic reading a touch does not count, and it even clears an earlier one that is
    // still waiting.
    player->touchArea_->onClick = [player] { player->isTouched_ = !player->isAuto_; };
    ZORNFW::Scene::BackKey::Mount(*player);
    return player;
}

std::string DramaPlayer::voiceFile() const {
    // The path "a/b" gives "a_b.cpk".
    std::string name = path_ + ".cpk";
    std::ranges::replace(name, '/', '_');
    return name;
}

Routine DramaPlayer::fetch(std::vector<std::string> names) {
    // A count rather than a flag, because several batches can be on their way at once.
    ++loads_;
    files_.push_back(co_await Common::Files::load(std::move(names)));
    --loads_;
}

Routine DramaPlayer::load() {
    const auto fetching = run(fetch(fileNames_));
    while (fetching.isRunning()) co_await engine::nextFrame;
}

bool DramaPlayer::hasItsFiles() const {
    return std::ranges::all_of(fileNames_, [this](const std::string& name) {
        // The voices do not hold up the story: Play opens their archive if the bytes are there and
        // otherwise goes on without.
        return name == voiceFile() || ZORNFW::Ab::Manager::GetData(name)->IsLoaded();
    });
}

// Starts one batch and returns without waiting for it. The result is the index for the next call,
// or -1 after the last batch: with 12 files, 0 gives 5, 5 gives 10, and 10 fetches the last two
// and gives -1.
int DramaPlayer::RequestResources(int index) {
    const size_t end = std::min(size_t(index) + filesAtOnce, fileNames_.size());
    if (size_t(index) < end) run(fetch({fileNames_.begin() + index, fileNames_.begin() + int(end)}));
    return end < fileNames_.size() ? int(end) : -1;
}

Routine DramaPlayer::Play(bool is_menu, std::shared_ptr<Http::Summoner::SCSummoner> awake_summoner) {
    awakened_ = std::move(awake_summoner);
    sounds_ = StorySounds::share();
    if (const auto file = ZORNFW::Ab::Manager::GetData(voiceFile()); file && file->bytes)
        voices_ = engine::Archive::openBytes(*file->bytes);
    if (is_menu) {
        menu_ = DramaMenu::Create(trs_btn_menu);
        menu_->onAuto = [this](bool isAuto) { setAuto(isAuto); };
        menu_->onClickLog = [this] {
            if (!log_) log_ = DramaTextLog::Create(logRoot_, story_.history);
        };
        menu_->onClickSkip = [this] { skip(); };
    }
    ZORNFW::Scene::BackKey::Mount(*this);
    const auto telling = run(tell());
    while (telling.isRunning()) co_await engine::nextFrame;
}

Routine DramaPlayer::tell() {
    Commands commands(*this);
    if (features_ & Feature_FadeIn) co_await commands.fade("bin");
    // An open log is tested first, so the script is not stepped and the story stands still until
    // the log is gone. The commands are declared before the script because its routine works on
    // them.
    for (Routine script = commands.playAll(); log_ || script.next();) co_await engine::nextFrame;
    if (!(features_ & Feature_ContinueBGMAfter)) Sys::Sound::BGM::Player::Stop(false);
    if (features_ & Feature_FadeOut) co_await commands.fade("bout");
    // A lesson does not count as told, so it is neither remembered in the session nor reported as
    // finished.
    isTold_ = !(features_ & Feature_Lesson);
    if (isTold_) session.toldStories.insert(path_);
}

// What the screen below does meanwhile must not keep the player from reading on.
void DramaPlayer::update() { node().get<engine::Canvas>()->renew(); }

void DramaPlayer::skip() {
    // Waits in the commands look at this flag and end early, except while SysProc is set.
    isSkipping_ = true;
    EnableButtonSkip(false);
    stage->beginSkip();
}

void DramaPlayer::setAuto(bool isAuto) {
    isAuto_ = isAuto;
    // A narration already on the stage has to be told of the change as well.
    if (const auto narration = stage->narration()) narration->SetAuto(isAuto);
}

void DramaPlayer::EnableButtonSkip(bool enable) {
    if (menu_) menu_->EnableButtonSkip(enable);
}

void DramaPlayer::OnBackKey() {
    if (menu_) menu_->toggle();
}

void DramaPlayer::Terminate() {
    // Further calls do nothing, so the report is sent once.
    if (std::exchange(isTerminated_, true)) return;
    // The handlers are emptied first, so closing the screen cannot call back through them.
    onTap = onLongPress = {};
    onEvent = {};
    onActorChange = {};
    ZORNFW::Scene::BackKey::Unmount(*this);
    stage->fallSilent();
    node().setActive(false);
    node().destroy();
    report();
    if (const auto file = ZORNFW::Ab::Manager::GetData(voiceFile()); file && Common::Static::DeleteVoiceAuto.get()) {
        // The loaded files are let go before the cached voice file is removed.
        files_.clear();
        ZORNFW::Ab::Manager::RemoveCacheFile(*file);
    }
}

// The answers count also of a story that was cut off. Only the message without any says that it has been told.
void DramaPlayer::report() {
    if (features_ & Feature_Editor) return;
    Http::Array<int> ids, selects, points;
    // The arrays are captured by reference, so each call sends what they hold at that moment. A
    // finished story with two answers sends two messages, first the answers and then an empty one;
    // the same story cut off sends just the first.
    const auto send = [&] {
        Connect::Request(Http::Drama::DramaEndRequest::Create(path_, ids, selects, points),
                         [](const Http::Response&) {});
    };
    for (const auto& answer : std::exchange(story_.answered, {})) {
        ids.entries().push_back(answer.id);
        selects.entries().push_back(answer.select);
        points.entries().push_back(answer.lnc_pt);
    }
    if (!ids.empty()) send();
    // Without this the message that marks the story as told would carry the answers again.
    ids = selects = points = {};
    if (std::exchange(isTold_, false)) send();
}

}  // namespace Ashgrove::Game::Drama
