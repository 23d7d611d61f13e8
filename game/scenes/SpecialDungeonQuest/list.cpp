#include "game/common/scene/Catalogue.h"
#include "game/features/setting/graphic/Screen.h"
#include "game/scenes/SpecialDungeonQuest/Control.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

void list(Catalogue& all) {
    all.screen<Control>("SpecialDungeonQuest");
    all.screen<Game::Setting::Graphic::Screen>("SpecialDungeonQuest.Setting");
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest
