#pragma once

#include <functional>
#include <memory>

#include "game/common/words.h"

namespace Ashgrove::Http {
struct Response;
namespace Setting {
struct SCSetting;
}
}  // namespace Ashgrove::Http

namespace Ashgrove::Game::Setting::Connect {

using Http::Setting::SCSetting;

// Sends the player's options; without a reply the server has refused them, and the player doesn't know yet.
void RequestSettingSave(const SCSetting& setting,
                        std::function<void(const std::shared_ptr<Http::Response>& reply)> finished = {});

// Sends them and puts them into effect. If the server refuses them, the player may try again or leave it at that.
Routine save(SCSetting setting);

}  // namespace Ashgrove::Game::Setting::Connect
