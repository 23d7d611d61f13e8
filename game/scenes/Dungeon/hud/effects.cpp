/*
 * Creates the short effects and fills in the devil names and pictures that the dungeon's widgets
 * share. createEffect leaves the effect to its caller, while showEffect builds on it and removes
 * the effect after a time. Lookups that find nothing give an empty result instead of failing.
 */
#include "game/scenes/Dungeon/hud/effects.h"

#include "engine/world/waits.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/devil/IllustView.h"
#include "game/http/devil/records.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::DungeonHud {

Ref<Node> createEffect(const std::string& file, const Ref<Node>& root, const std::string& trigger) {
    const auto data = ZORNFW::Ab::Manager::GetData(file);
    const auto effect =
        ZORNFW::uGUI::Manager::Create(data ? ZORNFW::Ab::Manager::LoadAsset(*data).object : nullptr, {.root = root});
    if (const auto animator = effect ? effect->get<engine::Animator>() : nullptr) animator->trigger(trigger);
    return effect;
}

// The strings are taken by value because the routine outlives the call.
Routine showEffect(std::string file, Ref<Node> root, float seconds, std::string trigger) {
    const auto effect = createEffect(file, root, trigger);
    if (!effect) co_return;
    co_await engine::seconds(seconds);
    // The effect may have gone during the wait, for instance with its root.
    if (effect) effect->destroy();
}

std::string devilName(int id) {
    const auto& devil = Common::Context::FindDevil(id);
    return devil ? devil->name : "";
}

void showDevil(const Ref<engine::RawImage>& image, int id) {
    // Cleared first, so an unknown id leaves no earlier devil on show.
    image->setTexture({});
    const auto& devil = Common::Context::FindDevil(id);
    if (!devil) return;
    Common::UI::ImageLoader::Request(image, GetImageFilePath(Common::Static::Icon::DevilMedium, devil->img));
    if (const auto placed = image->node().get<Devil::IllustView>()) placed->Setup(devil->img);
}

Routine hideAfter(float seconds, Ref<Node> node) {
    co_await engine::seconds(seconds);
    // The node isn't tested after the wait, so it must live that long.
    node->setActive(false);
}

}  // namespace Ashgrove::Game::DungeonHud
