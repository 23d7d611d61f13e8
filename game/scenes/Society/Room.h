#pragma once

#include "game/features/facility/Serif.h"
#include "game/features/frame/Screen.h"

namespace Ashgrove::Scenes::Society {

// A screen inside the society's headquarters, where its master can be heard.
class Room : public Game::Frame::Screen {
protected:
    // For open: the hall, its music and a back button, with these parts.
    void enter(Game::Frame::Parts parts) {
        parts.music = "bgm_home";
        parts.background = "Prefabs/BG/Society/rankup_bg";
        parts.back = true;
        frame(std::move(parts));
        node().add<Game::Facility::Serif::Voices>();
    }
};

}  // namespace Ashgrove::Scenes::Society
