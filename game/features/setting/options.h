#pragma once

#include "game/http/setting/records.h"

namespace Ashgrove::Common::Static {

// Puts options into effect that the server has taken.
void SaveSetting(const Http::Setting::SCSetting& setting);

}  // namespace Ashgrove::Common::Static
