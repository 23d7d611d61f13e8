/*
 * Enters the quest screen and its view in the catalogue, and with them a graphic settings screen
 * that takes Setting::Argument.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/setting/graphic/Screen.h"
#include "game/scenes/SpecialDungeonQuest/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Common::Scene::With<Setting::Argument, Game::Setting::Graphic::Screen>>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest
