/*
 * Connects the volume sliders to the sound players. Setup() applies the stored volumes at once and
 * each later move straight away; read() only notes where the sliders stand.
 */
#include "game/scenes/Setting/SoundTabView.h"

#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/features/summoner/Voice.h"

namespace Ashgrove::Scenes::Setting {

void SoundTabView::Setup(const SCSetting& data) {
    using namespace Sys::Sound;
    // The slider is set before its handler is added, so filling in the page plays no sample. A
    // slider at 7 gives a volume of 0.7.
    const auto bind = [](engine::Slider& slider, float volume, void (*setVolume)(float), void (*sample)()) {
        slider.setValue(volume);
        setVolume(slider.value() / 10);
        slider.onChange.add([=](float value) {
            setVolume(value / 10);
            // Played after the volume has changed, so the sample is heard at the new one. Music
            // passes none.
            if (sample) sample();
        });
    };
    bind(*slider_bgm_sound, data.volume_bgm, BGM::Player::SetVolume, nullptr);
    bind(*slider_se_sound, data.volume_se, SE::Player::SetVolume,
         [] { SE::Player::Play(Ashgrove::Sound::SE_SYS_CMN::SYS_DEC_NRM); });
    bind(*slider_voice_sound, data.volume_voice, Voice::Player::SetVolume, [] { Game::Summoner::Voice::PlayStart(); });
    toggle_delete_voice_auto->setOn(data.delete_voice_auto != 0);
}

void SoundTabView::read(SCSetting& data) const {
    data.volume_bgm = slider_bgm_sound->value();
    data.volume_se = slider_se_sound->value();
    data.volume_voice = slider_voice_sound->value();
    data.delete_voice_auto = toggle_delete_voice_auto->isOn();
}

}  // namespace Ashgrove::Scenes::Setting
