/*
 * Loads the player's options and saves them again, with SCSetting as the common form for both
 * directions.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/setting/records.h"

namespace Ashgrove::Http::Setting {

struct SettingResponse : Response {
    std::shared_ptr<SCSetting> setting_data;
    FIELDS_BEFORE(Response, setting_data)
    NEEDS(setting_data)
};
struct SettingRequest : Message<SettingRequest, SettingResponse> {
    static constexpr Route route{.url = "Setting.do"};
};

struct SettingSaveRequest : Message<SettingSaveRequest, Response>, SCSetting {
    static constexpr Route route{.url = "SettingSave.do"};
    // Assigns only the SCSetting part and leaves the Message part alone. It overwrites every
    // option, so pass a complete set.
    void setFields(const SCSetting& setting) { static_cast<SCSetting&>(*this) = setting; }
};

}  // namespace Ashgrove::Http::Setting
