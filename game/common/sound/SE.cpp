#include "game/common/sound/SE.h"

#include "game/common/sound/se/Player.h"

namespace Ashgrove::Common::SE {

void Play(Cue cue) {
    static constexpr const char* names[] = {"",
                                            "sys_select_nrm",
                                            "sys_dlg_open",
                                            "sys_dlg_close",
                                            "sys_dec_nrm",
                                            "sys_dec_sp",
                                            "sys_dec_title",
                                            "shop_buy_dec",
                                            "fsn_dec_exec",
                                            "sys_cancel_nrm",
                                            "sys_dec_long",
                                            "sys_error_nrm",
                                            "sys_error_dlg_open",
                                            "fsn_dec_sp",
                                            "bup_dec_sp",
                                            "bup_mark_dec_sp",
                                            "dispatch_rwd_get"};
    if (cue != Cue::None) Sys::Sound::SE::Player::Play(Sys::Sound::SE::Player::CUE_SHEET_SYSTEM, names[int(cue)]);
}

}  // namespace Ashgrove::Common::SE
