/*
 * Registers the dungeon lobby and its info pop-up, with the component types that their views are
 * made of.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DungeonSelect/Control.h"
#include "game/scenes/DungeonSelect/Info/Control.h"

namespace Ashgrove::Scenes::DungeonSelect {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Info::Control>();
    all.components<View, Info::View, Info::MagaSeriesView>();
}

}  // namespace Ashgrove::Scenes::DungeonSelect
