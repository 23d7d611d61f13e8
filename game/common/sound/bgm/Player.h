#pragma once

#include "framework/sound/bgm/Player.h"

namespace Ashgrove::Sys::Sound::BGM {

// The game's music. Pieces are named like their sheets: "bgm_home".
class Player : public ZORNFW::Sound::BGM::Player {
public:
    static void Initialize();
};

}  // namespace Ashgrove::Sys::Sound::BGM
