#include "game/features/setting/options.h"

#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"

namespace Ashgrove::Common::Static {

using Http::Setting::SCSetting;

void SaveSetting(const SCSetting& setting) {
    TextSpeed.set(setting.text_speed);
    DramaSkip.set(setting.skip_readed != 0);
    DeleteVoiceAuto.set(setting.delete_voice_auto != 0);
    PushAp.set(setting.push_ap != 0);
    PushPp.set(setting.push_pp != 0);
    PushCpFull.set(setting.push_cp_full != 0);
    PushDispatchComplete.set(setting.push_dsp_comp != 0);
    PushGdOpen.set(setting.push_gd_open != 0);
    PushPvpRivalRematch.set(setting.push_rival != 0);
    PushSecretQuest.set(setting.push_secret != 0);
    VolumeBGM.set(setting.volume_bgm);
    VolumeSE.set(setting.volume_se);
    VolumeVoice.set(setting.volume_voice);
    using Level = Context::GraphicsQualityLevel;
    const bool known = setting.quality >= int(Level::Low) && setting.quality <= int(Level::High);
    Context::SetGraphicsQuality(known ? Level(setting.quality) : Level::Normal);
}

}  // namespace Ashgrove::Common::Static
