#pragma once

#include "game/features/facility/Serif.h"
#include "game/features/frame/Screen.h"

namespace Ashgrove::Scenes::Society {

// A screen inside the society's headquarters, where its master can be heard.
class Room : public Game::Frame::Screen {
protected:
    // For open: the hall, its music and a back button, around these parts.
    void enter(Game::Frame::Parts parts);
    // On this voice player, or on the first idle one.
    static void speak(const std::string& voice, int player = 0);
    void end() override;
};

}  // namespace Ashgrove::Scenes::Society
