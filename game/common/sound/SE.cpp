/*
 * Turns the cues that screens share into sounds of the system sheet, by a table in the order of
 * Cue.
 */
#include "game/common/sound/SE.h"

#include "game/common/sound/se/Player.h"

namespace Ashgrove::Common::SE {

void Play(Cue cue) {
    using enum Sound::SE_SYS_CMN;
    static constexpr Sound::SE_SYS_CMN sounds[] = {SYS_SELECT_NRM, SYS_DLG_OPEN,  SYS_DLG_CLOSE,   SYS_DEC_NRM,
                                                   SYS_DEC_SP,     SYS_DEC_TITLE, SHOP_BUY_DEC,    FSN_DEC_EXEC,
                                                   SYS_CANCEL_NRM, SYS_DEC_LONG,  SYS_ERROR_NRM,   SYS_ERROR_DLG_OPEN,
                                                   FSN_DEC_SP,     BUP_DEC_SP,    BUP_MARK_DEC_SP, DISPATCH_RWD_GET};
    // None has no entry, so the last cue's number, 16, is the table's length. This finds a missing
    // entry, but not two that are swapped.
    static_assert(std::size(sounds) == size_t(Cue::DispatchGet));
    // CancelNormal is 9 and takes sounds[8], SYS_CANCEL_NRM.
    if (cue != Cue::None) Sys::Sound::SE::Player::Play(sounds[int(cue) - 1]);
}

}  // namespace Ashgrove::Common::SE
