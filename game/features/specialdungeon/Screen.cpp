/*
 * Gives these screens one shared frame: map tab, back button, music and background are fixed here,
 * while the caller supplies title and banner key.
 */
#include "game/features/specialdungeon/Screen.h"

namespace Ashgrove::Game::SpecialDungeon {

void Screen::frameWith(const std::string& title, const std::string& bannerKey) {
    frame({.tab = Tab::Map,
           .music = "bgm_drama_danger",
           .background = "Prefabs/BG/SpecialDungeon/bg_special_dungeon",
           .banner = bannerKey,
           .back = true,
           .resources = Resources::DevilBuster,
           .chat = Chat::Normal});
    setTitle(title);
}

}  // namespace Ashgrove::Game::SpecialDungeon
