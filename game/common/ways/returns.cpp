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

void returnTo(const std::string& scene, bool& isReturning) {
    const auto attribute = Sys::Scene::Attribute::NoReturnFade();
    attribute->clearStack = true;
    attribute->unload = true;
    isReturning = true;
    Sys::Scene::Manager::Change(scene, attribute);
}

void clearCache() {
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Files::UnloadAll();
    Files::RemoveCaches();
    Files::Clear();
    const auto attribute = Sys::Scene::Attribute::NoReturn();
    attribute->clearStack = attribute->unload = true;
    Sys::Scene::Manager::Change("Init", attribute);
}

}  // namespace

void ReturnTitle() {
    if (nextScene() != "Title" && !isReturnTitle && !isReturnInit) returnTo("Title", isReturnTitle);
}

void ReturnInit() {
    const std::string next = nextScene();
    if (next != "Init" && (next.empty() || !isReturnInit)) returnTo("Init", isReturnInit);
}

Routine askToClearCache(const char* question) {
    if (co_await agrees(GetText(question))) clearCache();
}

}  // namespace Ashgrove::Common::Static
