#include "game/features/drama/ViewOnDrama.h"

#include "engine/world/World.h"
#include "game/common/connect/ask.h"
#include "game/common/context/session.h"
#include "game/common/static/language.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Game::Drama {
namespace {

Ref<ViewOnDrama>& runningOverlay() { return engine::World::current().part<Ref<ViewOnDrama>>(); }

}  // namespace

Ref<ViewOnDrama> ViewOnDrama::Create(const std::string& path, Options options) {
    if (options.igt_id != 0 && !Common::Context::IsInGameTutorialList(options.igt_id)) return {};
    if (const auto running = GetInstance()) running->DramaQuit();
    const auto overlay = runningOverlay() = Node::create("OnDrama")->add<ViewOnDrama>();
    overlay->options_ = std::move(options);
    overlay->run(overlay->tell(path));
    return overlay;
}

Ref<ViewOnDrama> ViewOnDrama::GetInstance() { return runningOverlay(); }

void ViewOnDrama::End() {
    if (const auto running = GetInstance()) running->DramaEnd();
}

Routine ViewOnDrama::tell(std::string path) {
    co_await ask(Http::Drama::DramaRequest::Create(Common::Static::LanguageServerCode(), path));
    DramaEnd();
}

void ViewOnDrama::DramaEnd() {
    const auto ended = options_.endAction;
    DramaQuit();
    ended();
}

void ViewOnDrama::DramaQuit() {
    if (GetInstance().get() != this) return;
    runningOverlay() = {};
    options_ = {};
    stopRoutines();
    node().destroy();
}

void ViewOnDrama::BlackBG(bool isShown) { options_.is_black_bg = isShown; }

}  // namespace Ashgrove::Game::Drama
