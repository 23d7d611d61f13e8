#pragma once

#include "game/http/setting/records.h"

namespace Ashgrove::Common::Static {

// The player's options as they are now. Changing one of them and sending the rest along changes nothing else.
Http::Setting::SCSetting CreateFromPrefs();
// Puts options into effect that the server has taken.
void SaveSetting(const Http::Setting::SCSetting& setting);
// Notes what only the server keeps, from the options that it has sent.
void KeepServerOptions(const Http::Setting::SCSetting& setting);

}  // namespace Ashgrove::Common::Static
