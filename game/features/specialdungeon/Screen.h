#pragma once

#include "game/features/frame/Screen.h"

namespace Ashgrove::Game::SpecialDungeon {

// One of the screens that lead to a special dungeon's quest, all before the same picture.
class Screen : public Frame::Screen {
protected:
    void frameWith(const std::string& title, const std::string& bannerKey);
};

}  // namespace Ashgrove::Game::SpecialDungeon
