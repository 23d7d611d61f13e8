#pragma once

#include "game/http/setting/records.h"

namespace Ashgrove::Common::Static {

// The options that hold on this phone. Where none was ever chosen on it, the account's, if there is one.
Http::Setting::SCSetting CreateFromPrefs(const Http::Setting::SCSetting* account = nullptr);

void SaveSetting(const Http::Setting::SCSetting& setting);

}  // namespace Ashgrove::Common::Static
