/*
 * Adds this scene's Control and the two components of its dialog to the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleItem/Control.h"

namespace Ashgrove::Scenes::BattleItem {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::BattleItem
