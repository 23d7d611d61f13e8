#pragma once

#include "game/common/words.h"
#include "game/features/devil/Duties.h"

// What the player may regret when they give devils up.
namespace Ashgrove::Game::Devil {

constexpr int DEVIL_RARITY_WARN = 4;

// The keys of the warnings that any of these devils raises, in their order. Devil items raise none.
std::vector<std::string> warningsOf(const std::vector<DevilRef>& devils, const Duties& duties, bool warnsOfRare);

// Yes at once without a warning; otherwise asks under the texts "<prefix>_devil_warning_title" and "..._msg".
//
//     if (!co_await Devil::agreesToLose(chosen_, duties_, "devil_sale", true)) co_return;
Task<bool> agreesToLose(std::vector<DevilRef> devils, Duties duties, std::string prefix, bool warnsOfRare = false);

}  // namespace Ashgrove::Game::Devil
