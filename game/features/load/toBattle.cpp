/*
 * Wraps the way to a battle in the way to the loading screen, which gets the files to load and the
 * battle as its next step.
 */
#include "game/features/load/toBattle.h"

#include "game/features/load/battleBundles.h"
#include "game/scenes/Load/Argument.h"

namespace Ashgrove::Game::Load {

using Sys::Scene::Attribute;

// battle.response is dereferenced here, so it must be set before the call.
Sys::Scene::AttributeRef ToBattle(const Scenes::Battle::Argument& battle) {
    const auto load = Attribute::NoReturnFade(Scenes::Load::Argument{
        .data = GetBattleAssetBundle(*battle.response),
        .next = Attribute::NoReturnNoAnim(battle),
    });
    load->unload = true;
    return load;
}

}  // namespace Ashgrove::Game::Load
