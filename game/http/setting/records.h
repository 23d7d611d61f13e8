#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Setting {

// The player's options, as the server keeps them for all devices. Switches are 0 or 1.
struct SCSetting {
    int quality = 0;  // of the pictures: 0 low, 1 normal, 2 high
    int reverce_vertical = 0, reverce_horizontal = 0;
    int text_speed = 0;   // of stories
    int skip_readed = 0;  // stories that the player knows
    int delete_voice_auto = 0;
    // Reminders: AP and PvP points are full, CP are full, a dispatch is back, the gate dungeon opens, a rival is ready,
    // a secret quest appears
    int push_ap = 0, push_pp = 0, push_cp_full = 0, push_dsp_comp = 0, push_gd_open = 0, push_rival = 0,
        push_secret = 0;
    float volume_bgm = 0, volume_se = 0, volume_voice = 0;  // up to 10
    FIELDS(quality, reverce_vertical, reverce_horizontal, text_speed, skip_readed, delete_voice_auto, push_ap, push_pp,
           push_cp_full, push_dsp_comp, push_gd_open, push_rival, push_secret, volume_bgm, volume_se, volume_voice)
};

}  // namespace Ashgrove::Http::Setting
