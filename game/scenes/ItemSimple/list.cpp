/*
 * Registers the prize card's screen and its view with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/ItemSimple/Control.h"

namespace Ashgrove::Scenes::ItemSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::ItemSimple
