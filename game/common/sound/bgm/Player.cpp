/*
 * Starts the framework's music player on the node that carries all sound.
 */
#include "game/common/sound/bgm/Player.h"

#include "game/common/sound/root.h"

namespace Ashgrove::Sys::Sound::BGM {

void Player::Initialize() { ZORNFW::Sound::BGM::Player::Initialize(root(), 100); }

}  // namespace Ashgrove::Sys::Sound::BGM
