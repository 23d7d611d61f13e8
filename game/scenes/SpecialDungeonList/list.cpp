/*
 * Enters the screen with the list of dungeons and its view in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SpecialDungeonList/Control.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::SpecialDungeonList
