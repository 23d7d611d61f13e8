/*
 * Runs one story as an overlay, from asking the server for its script to clearing it all away.
 * Create puts the new overlay into the world's single slot and starts tell, which loads the files,
 * passes the options on to the player and waits for the story. Every way out goes through
 * DramaQuit, with the end action after it if DramaEnd was called.
 */
#include "game/features/drama/ViewOnDrama.h"

#include "engine/world/World.h"
#include "game/common/connect/ask.h"
#include "game/common/session/Session.h"
#include "game/common/settings/language.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/showWaiting.h"
#include "game/common/ways/returns.h"
#include "game/features/chat/Control.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Game::Drama {
namespace {

Ref<ViewOnDrama>& runningOverlay() { return engine::World::current().part<Ref<ViewOnDrama>>(); }

}  // namespace

Ref<ViewOnDrama> ViewOnDrama::Create(const std::string& path, Options options) {
    // Comes first, so that a refused tutorial leaves a running story alone.
    if (options.igt_id != 0 && !Common::Context::IsInGameTutorialList(options.igt_id)) return {};
    if (const auto running = GetInstance()) running->DramaQuit();
    if (options.igt_id != Server::Define::Tutorial::INGAME_CHAT) Chat::Control::CloseChatLog();
    // Takes the slot before tell is started, because DramaEnd and DramaQuit do nothing for an
    // overlay that isn't in it.
    const auto overlay = runningOverlay() = Node::create("OnDrama")->add<ViewOnDrama>();
    overlay->node().outliveScenes();
    overlay->options_ = std::move(options);
    overlay->run(overlay->tell(path));
    return overlay;
}

Ref<ViewOnDrama> ViewOnDrama::GetInstance() { return runningOverlay(); }

void ViewOnDrama::End() {
    if (const auto running = GetInstance()) running->DramaEnd();
}

Routine ViewOnDrama::tell(std::string path) {
    const auto script = co_await ask(Http::Drama::DramaRequest::Create(Common::Static::LanguageServerCode(), path));
    if (!script) co_return fail();
    const int lesson = options_.igt_id != 0 ? DramaPlayer::Feature_Lesson : 0;
    player_ = DramaPlayer::Create(path, *script, options_.layer, DramaPlayer::Feature_ContinueBGMAfter | lesson);
    const auto loading = run(player_->load());
    co_await Common::UI::showWaiting([loading] { return !loading.isRunning(); });
    if (!player_) co_return DramaQuit();
    if (!player_->hasItsFiles()) {
        co_await reads(GetText("common_connect_failed"));
        Common::Static::ReturnTitle();
        co_return fail();
    }

    player_->onTap = options_.tapAction;
    player_->onLongPress = options_.longPressAction;
    player_->onEvent = options_.eventAction;
    player_->onActorChange = options_.onActorChange;
    player_->wipeCamera = options_.wipeCamera;
    // Only now does a BlackBG from the time before the player existed take effect; until then it
    // waited in the options.
    player_->BlackBG(options_.is_black_bg);
    co_await player_->Play(options_.is_menu);
    // On the way back to the title all is cleared away, and nobody waits any more.
    player_ ? DramaEnd() : DramaQuit();
}

void ViewOnDrama::fail() {
    options_.failAction();
    DramaEnd();
}

void ViewOnDrama::DramaEnd() {
    if (GetInstance().get() != this) return;
    // Copied because DramaQuit empties the options. It is called last, when the slot is free, so
    // it may start the next story.
    const auto ended = options_.endAction;
    DramaQuit();
    ended();
}

void ViewOnDrama::DramaQuit() {
    if (GetInstance().get() != this) return;
    // Emptied first: a call that comes back here while the player terminates finds another
    // instance, or none, and returns.
    runningOverlay() = {};
    options_ = {};
    stopRoutines();
    if (const auto player = std::exchange(player_, {})) player->Terminate();
    node().destroy();
}

void ViewOnDrama::BlackBG(bool isShown) {
    options_.is_black_bg = isShown;
    if (player_) player_->BlackBG(isShown);
}

}  // namespace Ashgrove::Game::Drama
