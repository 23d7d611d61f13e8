/*
 * Holds two buttons but no options, so the base's empty Setup() and read() suffice.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "game/scenes/Setting/TabView.h"

namespace Ashgrove::Scenes::Setting {

struct OtherTabView : TabView {
    engine::Ref<engine::Button> btn_download, btn_cache;
    FIELDS_BEFORE(TabView, btn_download, btn_cache)
};

}  // namespace Ashgrove::Scenes::Setting
