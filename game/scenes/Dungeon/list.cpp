/*
 * Registers the dungeon's screens and the view components they need with the catalogue it is
 * given, and does nothing else.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Dungeon/Control.h"
#include "game/scenes/Dungeon/Floor/Control.h"
#include "game/scenes/Dungeon/UI/HealDialog/Control.h"

namespace Ashgrove::Scenes::Dungeon {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Floor::Control>();
    all.screen<UI::HealDialog::Control>();
    all.components<Floor::View, UI::HealDialog::View>();
}

}  // namespace Ashgrove::Scenes::Dungeon
