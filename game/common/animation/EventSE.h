#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/fields.h"
#include "game/common/sound/se/Player.h"

namespace Ashgrove::Common::Animation {

// Plays the sounds that the clips of the animator beside it ask for: event="Play sys_dlg_open@0.1".
class EventSE : public engine::Component, public engine::AnimationListener {
public:
    void heard(const engine::AnimationEvent& event) override {
        if (event.action == "Play") Sys::Sound::SE::Player::Play(cueSheet, event.text);
    }

private:
    std::string cueSheet = Sys::Sound::SE::Player::CUE_SHEET_SYSTEM;
    FIELDS(cueSheet)
};

}  // namespace Ashgrove::Common::Animation
