#pragma once

#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

// Whether the player can pay to go on after a defeat, by the kind of battle (BATTLE_TYPE_...). In the gate dungeon that
// is always so, but not against a gatekeeper or a soul; elsewhere the quest says so.
constexpr bool canContinue(int battleType, bool isOffered) {
    using namespace Server::Define::Game;
    switch (battleType) {
        case BATTLE_TYPE_GATE_DUNGEON:
            return true;
        case BATTLE_TYPE_GATE_KEEPER:
        case BATTLE_TYPE_GATE_DUNGEON_SOCIAL:
        case BATTLE_TYPE_SECRET:
            return false;
        default:
            return isOffered;
    }
}

}  // namespace Ashgrove::Scenes::Battle
