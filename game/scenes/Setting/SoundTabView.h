/*
 * Declares the tab for three volumes and one toggle, filled from a settings record and read back
 * into one.
 */
#pragma once

#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"
#include "game/scenes/Setting/TabView.h"

namespace Ashgrove::Scenes::Setting {

// The volumes are heard while the player sets them.
class SoundTabView : public TabView {
public:
    void Setup(const SCSetting& data) override;
    void read(SCSetting& data) const override;

private:
    // These stand on the stored scale, ten times the volume given to the players.
    engine::Ref<engine::Slider> slider_bgm_sound, slider_se_sound, slider_voice_sound;
    engine::Ref<engine::Toggle> toggle_delete_voice_auto;
    FIELDS_BEFORE(TabView, slider_bgm_sound, slider_se_sound, slider_voice_sound, toggle_delete_voice_auto)
};

}  // namespace Ashgrove::Scenes::Setting
