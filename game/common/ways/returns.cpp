/*
 * Takes the player back to the title or to the first scene. Both requests set a flag in the
 * world's Returns and then share leaveFor, which hands the scene manager a way with no return.
 * Clearing the cache ends in the same path.
 */
#include "game/common/ways/returns.h"

#include "engine/world/World.h"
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

void leaveFor(Sys::Scene::Destination start, Sys::Scene::Wipe wipe) {
    const auto way = Sys::Scene::anew(std::move(start), true);
    way->wipe = wipe;
    way->isReturn = true;
    Sys::Scene::Manager::Change(way);
    // The flags are set before leaveFor is called, so listeners already find isReturning() true.
    returns().onBegin();
}

void clearCache() {
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Files::UnloadAll();
    Files::RemoveCaches();
    Files::Clear();
    ReturnInit(Sys::Scene::Wipe::Random);
}

}  // namespace

Returns& returns() { return engine::World::current().part<Returns>(); }
bool isReturning() { return returns().isReturnTitle || returns().isReturnInit; }

void ReturnTitle(Sys::Scene::Wipe wipe) {
    if (nextScene() == Scenes::Title::Argument::scene || isReturning()) return;
    returns().isReturnTitle = true;
    leaveFor(Scenes::Title::Argument(), wipe);
}

// This may overtake a return to the title, since only isReturnInit is checked. That flag counts
// only while a change is pending: with an empty next scene, a new request goes through even if it
// is still set.
void ReturnInit(Sys::Scene::Wipe wipe) {
    const std::string next = nextScene();
    if (next == Scenes::Init::Argument::scene || (!next.empty() && returns().isReturnInit)) return;
    returns().isReturnInit = true;
    leaveFor(Scenes::Init::Argument(), wipe);
}

Routine askToClearCache(const char* question) {
    if (co_await agrees(GetText(question))) clearCache();
}

}  // namespace Ashgrove::Common::Static
