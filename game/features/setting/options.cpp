/*
 * Carries the player's options between a settings record and the preferences kept on the phone.
 * Both directions walk one table of pairs, a preference and its field of the record, so a line
 * added there is read and saved alike. The quality of the graphics goes its own way, through the
 * context, and is checked before it is stored.
 */
#include "game/features/setting/options.h"

#include "game/common/settings/graphics.h"
#include "game/common/settings/preferences.h"

namespace Ashgrove::Common::Static {

using Http::Setting::SCSetting;

namespace {

// All but the quality of the graphics and the reversed axes, which no phone keeps.
template <class Visit>
void visitOptions(const Visit& visit) {
    visit(TextSpeed, &SCSetting::text_speed);
    visit(DramaSkip, &SCSetting::skip_readed);
    visit(DeleteVoiceAuto, &SCSetting::delete_voice_auto);
    visit(PushAp, &SCSetting::push_ap);
    visit(PushPp, &SCSetting::push_pp);
    visit(PushCpFull, &SCSetting::push_cp_full);
    visit(PushDispatchComplete, &SCSetting::push_dsp_comp);
    visit(PushGdOpen, &SCSetting::push_gd_open);
    visit(PushPvpRivalRematch, &SCSetting::push_rival);
    visit(PushSecretQuest, &SCSetting::push_secret);
    visit(VolumeBGM, &SCSetting::volume_bgm);
    visit(VolumeSE, &SCSetting::volume_se);
    visit(VolumeVoice, &SCSetting::volume_voice);
}

}  // namespace

SCSetting CreateFromPrefs(const SCSetting* account) {
    SCSetting setting = account ? *account : SCSetting();
    visitOptions([&](const auto& preference, auto option) {
        // An account's value gives way only to a preference that was set on this phone. Without an
        // account get() fills the field, set or not.
        if (!account || preference.isSet()) setting.*option = preference.get();
    });
    // Unlike the options above, this replaces the account's quality even if none was chosen here.
    setting.quality = int(Context::GraphicsQuality());
    return setting;
}

void SaveSetting(const SCSetting& setting) {
    visitOptions([&](const auto& preference, auto option) { preference.set(setting.*option); });
    using Level = Context::GraphicsQualityLevel;
    // The record holds a plain number, which may lie outside the enum; such a one becomes Normal
    // rather than a level without a name.
    const bool known = setting.quality >= int(Level::Low) && setting.quality <= int(Level::High);
    Context::SetGraphicsQuality(known ? Level(setting.quality) : Level::Normal);
}

}  // namespace Ashgrove::Common::Static
