#include "game/common/ways/returns.h"

#include "framework/ab/Manager.h"
#include "framework/scene/Manager.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Manager.h"

namespace Ashgrove::Common::Static {

namespace {

using Files = ZORNFW::Ab::Manager;

// None when no change is under way.
std::string nextScene() {
    const auto& next = ZORNFW::Scene::Manager::NextScene();
    return next ? next->sceneName() : std::string();
}

Sys::Scene::AttributeRef toStart(Sys::Scene::Destination scene, Sys::Scene::Wipe wipe) {
    const auto way = Sys::Scene::anew(std::move(scene), true);
    way->wipe = wipe;
    return way;
}

void clearCache() {
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Files::UnloadAll();
    Files::RemoveCaches();
    Files::Clear();
    Sys::Scene::Manager::Change(Sys::Scene::anew(Scenes::Init::Argument(), true));
}

}  // namespace

void ReturnTitle() {
    if (nextScene() == Scenes::Title::Argument::scene || isReturning()) return;
    isReturnTitle = true;
    Sys::Scene::Manager::Change(toTitle());
}

void ReturnInit() {
    const std::string next = nextScene();
    if (next == Scenes::Init::Argument::scene || (!next.empty() && isReturnInit)) return;
    isReturnInit = true;
    Sys::Scene::Manager::Change(toStart(Scenes::Init::Argument(), Sys::Scene::Wipe::Fade));
}

Sys::Scene::AttributeRef toTitle(Sys::Scene::Wipe wipe) { return toStart(Scenes::Title::Argument(), wipe); }

Routine askToClearCache(const char* question) {
    if (co_await agrees(GetText(question))) clearCache();
}

}  // namespace Ashgrove::Common::Static
