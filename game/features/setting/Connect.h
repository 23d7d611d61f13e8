#pragma once

#include <memory>

#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"
#include "game/common/words.h"

namespace Ashgrove::Http::Setting {
struct SCSetting;
}

// The player's options, which the server keeps for all phones.
namespace Ashgrove::Game::Setting::Connect {

using Http::Setting::SCSetting;

// As the server has them, with the quality that was chosen on this phone before the login. None if it refuses.
Task<std::shared_ptr<SCSetting>> load(bool tellsWhy = true);

// Sends them and puts them into effect. If the server refuses them, the player may try again or leave it at that.
Routine save(SCSetting setting);

// The options that other screens than the settings offer too. They hold at once on this phone.
struct Choice {
    Common::Context::GraphicsQualityLevel quality = Common::Context::GraphicsQuality();
    bool skipsKnownStories = Common::Static::DramaSkip.get();
    bool operator==(const Choice&) const = default;
};
// Tells the server what the player has chosen since, and nothing else: this phone may not know their other options.
Routine saveChanges(Choice before);

}  // namespace Ashgrove::Game::Setting::Connect
