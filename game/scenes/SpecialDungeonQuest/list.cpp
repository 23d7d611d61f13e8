#include "game/common/scene/Catalogue.h"
#include "game/features/setting/graphic/Screen.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"
#include "game/scenes/SpecialDungeonQuest/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Game::Setting::Graphic::Screen, Setting::Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest
