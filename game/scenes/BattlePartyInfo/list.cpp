/*
 * Adds this scene's Control and the View of its card to the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattlePartyInfo/Control.h"

namespace Ashgrove::Scenes::BattlePartyInfo {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::BattlePartyInfo
