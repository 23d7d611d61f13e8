#pragma once

#include "engine/device/Device.h"
#include "game/common/settings/servers.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/words.h"

namespace Ashgrove::Common::UI {

// Leads to where a new client can be had, and leaves its dialog open.
inline Dialog::Button storeButton() {
    return {.size = ButtonCommon::Size::Medium,
            .color = ButtonCommon::Color::Yellow,
            .text = GetText("common_store"),
            .onClick = [] { engine::Device::current().open(Static::StoreURL); },
            .isClose = false};
}

}  // namespace Ashgrove::Common::UI
