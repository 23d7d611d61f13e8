#include "game/features/specialdungeon/Screen.h"

#include "engine/canvas/RawImage.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Game::SpecialDungeon {

void Screen::frameWith(const std::string& title, const std::string& bannerKey) {
    constexpr const char* cave = "Prefabs/BG/SpecialDungeon/bg_special_dungeon";
    frame({.tab = Tab::Map,
           .music = "bgm_drama_danger",
           .background = cave,
           .banner = bannerKey,
           .back = true,
           .resources = Resources::DevilBuster,
           .chat = Chat::Normal});
    setTitle(title);
    for (const auto& picture : Common::Background(cave).node()->below<engine::RawImage>())
        Common::UI::ImageLoader::Request(picture, "sp_dng_bg.png");
}

}  // namespace Ashgrove::Game::SpecialDungeon
