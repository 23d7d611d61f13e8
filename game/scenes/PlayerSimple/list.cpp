/*
 * Registers the player card's screen, its dialog and its activity row in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/PlayerSimple/Control.h"

namespace Ashgrove::Scenes::PlayerSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, CurrentView>();
}

}  // namespace Ashgrove::Scenes::PlayerSimple
