#pragma once

#include "game/common/sound/se/Player.h"
#include "game/common/ui/widgets.h"
#include "game/common/words.h"

namespace Ashgrove::Common::Context {

// Tells the player that a feature hasn't opened yet.
inline void DispLockMsg() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_ERROR_NRM);
    if (UI::showFlyText) UI::showFlyText(GetText("game_lock_msg"));
}

}  // namespace Ashgrove::Common::Context
