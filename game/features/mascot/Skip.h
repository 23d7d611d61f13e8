#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::LoginBonus {

// How impatient the player is.
struct Skip {
    bool IsSkip = false;       // passes over the rest of a script
    bool IsShortSkip = false;  // hurries what moves
};
using SkipRef = std::shared_ptr<Skip>;

// Sets a trigger and waits for an event of its clip, which runs at once to its end after a short skip.
Routine playHurried(Ref<engine::Animator> animator, std::string trigger, SkipRef skip, int event = engine::anyEvent);
// Lays out an area until it is tapped, or all is skipped.
Routine waitForTouch(Ref<engine::Button> area, SkipRef skip);

}  // namespace Ashgrove::Game::LoginBonus
