#pragma once

#include <memory>

#include "game/common/words.h"

namespace Ashgrove::Http::Setting {
struct SCSetting;
}

// The player's options, which the server keeps for all phones.
namespace Ashgrove::Game::Setting::Connect {

using Http::Setting::SCSetting;

// As the server has them. None if it refuses.
Task<std::shared_ptr<SCSetting>> load(bool tellsWhy = true);

// Tells the server what the player has changed since, and nothing else: this phone and their others may differ. If the
// server refuses, the player may try again, or leave it at that, which is false.
Task<bool> save(SCSetting account, SCSetting before, SCSetting now);
// The same for screens whose options hold at once on this phone.
Routine saveChanges(SCSetting before);

}  // namespace Ashgrove::Game::Setting::Connect
